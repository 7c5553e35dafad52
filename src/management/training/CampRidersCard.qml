import QtQuick
import Dossard

/// Who goes to the camp.
Card {
    id: card

    required property CampPlan screen
    readonly property int count: screen.riders.length

    caption: Words.of("txtRiders") + (count ? " · " + count : "")
    link: count && !screen.isRunning ? Words.of("txtChange") : ""
    onFollowed: screen.OpenTrainingCampSquad()

    EmptyState {
        anchors.centerIn: parent
        width: parent.width
        visible: !card.count
        icon: "groups"
        title: Words.of("txtWhoGoes")
        text: Words.of("txtWhoGoesText")

        ActionButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(implicitWidth, parent.width)
            kind: card.screen.place.code ? ActionButton.Next : ActionButton.Plain
            text: Words.of("txtAddRiders")
            onClicked: card.screen.OpenTrainingCampSquad()
        }
    }
    CardStack {
        visible: card.count

        Grid {
            id: tiles
            anchors.left: parent.left
            width: parent.width
            columns: 3
            rowSpacing: Theme.gap

            Repeater {
                model: card.screen.riders

                Column {
                    id: tile
                    required property riderRow modelData
                    width: Math.floor(tiles.width / tiles.columns)
                    spacing: 6

                    Portrait {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: Theme.isSmall ? 52 : 84
                        height: width
                        source: tile.modelData.portrait

                        Flag { anchors { right: parent.right; bottom: parent.bottom } country: tile.modelData.country }
                    }
                    TightText {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: parent.width - 6
                        horizontalAlignment: Text.AlignHCenter
                        text: card.screen.isRunning ? tile.modelData.firstName + "\n" + tile.modelData.surname
                                                    : tile.modelData.firstName.slice(0, 1) + ". " + tile.modelData.surname
                        font.weight: Font.Medium
                    }
                }
            }
        }
    }
}
