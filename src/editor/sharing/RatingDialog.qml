import QtQuick
import Dossard

/// How the player likes a world that he has downloaded: no star to five.
GameDialog {
    id: dialog

    property int stars
    property bool isChosen      // no star is a rating too, but nobody gives it by accident

    usable: isChosen
    onIsOpenChanged: if (isOpen) {
        stars = 0
        isChosen = false
    }
    accept: Words.of("txtRate")
    decline: Words.of("txtCancel")
    details: Item {
        implicitHeight: 64

        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            Repeater {
                model: 5
                Pressable {
                    id: star
                    required property int index
                    width: 64
                    height: 64
                    spoken: String(index + 1)
                    onClicked: {
                        dialog.stars = dialog.stars === index + 1 ? 0 : index + 1       // the last one again: none
                        dialog.isChosen = true
                    }
                    Icon {
                        anchors.centerIn: parent
                        name: star.index < dialog.stars ? "star" : "star_border"
                        size: 56
                        color: star.index < dialog.stars ? Theme.accent : Theme.edge
                        scale: star.down ? 0.85 : star.hovered ? 1.1 : 1
                        Behavior on scale { NumberAnimation { duration: Theme.quick } }
                    }
                }
            }
        }
    }
}
