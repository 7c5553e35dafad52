import QtQuick
import Dossard

/// Chooses where the training camp is.
ManagerPage {
    id: page

    required property CampPlan screen

    manager: screen.manager
    title: Words.of("txtWhereTo")

    ScrollArea {
        anchors { fill: parent; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

        Grid {
            id: places
            width: parent.width
            columns: 3
            spacing: Theme.gap

            Repeater {
                model: page.screen.places

                Pressable {
                    id: tile
                    required property campPlace modelData
                    width: (places.width - 2 * places.spacing) / 3
                    height: Theme.isSmall ? 230 : 318
                    radius: Theme.radius
                    spoken: modelData.name
                    onClicked: page.screen.LoadSelectedCamp(modelData.code)

                    Card {
                        anchors.fill: parent
                        padding: 12
                        border.color: tile.hovered ? Theme.edge : Theme.line
                        CampPlacePicture { anchors.fill: parent; place: tile.modelData }
                    }
                }
            }
        }
    }
}
