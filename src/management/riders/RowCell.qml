import QtQuick
import Dossard

/// A cell that only some of the lists with this row have.
Loader {
    property bool isShown: true
    default property Component cell

    active: isShown
    sourceComponent: cell
}
