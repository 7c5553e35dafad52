import Dossard

/// The flag of a country, by its code.
Picture {
    property int country

    width: 24
    height: width * 3 / 4
    path: "UI/Flags/" + country
}
