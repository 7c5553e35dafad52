import Dossard

/// What a rider is best at.
SymbolPicture {
    property int speciality    // 1 to 9
    readonly property string title: speciality ? Words.of(["txtContra", "txtLider21", "txtLider7", "txtEscalador",
        "txtSprinter", "txtPaves", "txtClasicas", "txtCombativo", "txtRodador"][speciality - 1]) : ""

    folder: "UI/Specs/"
    number: speciality
    color: Theme.accent
}
