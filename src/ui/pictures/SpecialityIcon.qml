import Dossard

/// What a rider is best at.
SymbolPicture {
    property int speciality    // 1 to 9

    folder: "UI/Specs/"
    number: speciality
    color: Theme.accent
}
