import QtQuick
import Dossard

/// The route previewer: first the choice of a stage, then its road.
Loader {
    id: view

    required property var screen        // a Circuitificator

    focus: true
    sourceComponent: screen.isOpen ? work : choice

    Component { id: choice; StageChoicePage { screen: view.screen; tool: "Route previewer" } }
    Component { id: work; RoutePreviewPage { screen: view.screen } }
}
