import QtQuick
import Dossard

/// Profiles of a mountain stage and a flat one, and a season's tiredness.
ScrollArea {
    id: page

    required property var screen

    Grid {
        readonly property real broad: Theme.isSmall ? page.width - 2 * padding : 812
        readonly property real narrow: Theme.isSmall ? broad : 412

        padding: Theme.margin
        columns: Theme.isSmall ? 1 : 2
        spacing: Theme.gap

        Card {
            width: parent.broad
            height: 330
            caption: "Mountains"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.mountains; cursorKm: 96.5 }
        }
        Card {
            width: parent.narrow
            height: 330
            caption: "Flat"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.flat }
        }
        Card {
            width: parent.broad
            height: 330
            caption: "Hills"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.hills }
        }
        Column {
            readonly property real narrow: parent.narrow
            spacing: Theme.gap
            Card {
                width: parent.narrow
                height: 120
                ProfileGraphView { anchors.fill: parent; graph: page.screen.mountains; labels: false; cursorKm: 40 }
            }
            Card {
                width: parent.narrow
                height: 194
                caption: "Tiredness"
                DataGraphView { anchors.fill: parent; graph: page.screen.tiredness }
            }
        }
    }
}
