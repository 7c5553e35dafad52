import QtQuick
import Dossard

/// Whose teams a race of this category, 1 to 3, takes.
Fact {
    property int category

    icon: "groups"
    text: Words.with("txtFact", Words.of("txtDivision"), Words.of(["txtDivision1", "txtDivisionBoth", "txtDivision2"][category - 1] ?? "txtDivisionBoth"))
}
