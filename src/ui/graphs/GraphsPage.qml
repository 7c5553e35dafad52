import QtQuick
import Dossard

/// Profiles of a mountain stage and a flat one, and a season's tiredness.
Item {
    id: page

    required property var screen

    Grid {
        anchors { fill: parent; margins: Theme.margin }
        columns: 2
        spacing: Theme.gap

        Card {
            width: 812
            height: 330
            caption: "Mountains"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.mountains; cursorKm: 96.5 }
        }
        Card {
            width: 412
            height: 330
            caption: "Flat"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.flat }
        }
        Card {
            width: 812
            height: 330
            caption: "Hills"
            ProfileGraphView { anchors.fill: parent; graph: page.screen.hills }
        }
        Column {
            spacing: Theme.gap
            Card {
                width: 412
                height: 120
                ProfileGraphView { anchors.fill: parent; graph: page.screen.mountains; labels: false; cursorKm: 40 }
            }
            Card {
                width: 412
                height: 194
                caption: "Tiredness"
                DataGraphView { anchors.fill: parent; graph: page.screen.tiredness }
            }
        }
    }
}
