import QtQuick
import Dossard

/// The circuit editor: first the choice of a stage, then the work on it.
Loader {
    id: view

    required property var screen        // a CircuitEditor

    focus: true
    sourceComponent: screen.isOpen ? work : choice

    Component { id: choice; StageChoicePage { screen: view.screen; tool: "Circuit editor"; loadsScenery: true } }
    Component { id: work; CircuitPage { screen: view.screen } }
}
