import QtQuick
import Dossard

/// The riders who come along. A press opens the list to choose from.
Pressable {
    id: button

    required property LobbyRiders screen
    readonly property bool isNarrow: width < 300

    spoken: Words.of("txtLineUp")
    onClicked: screen.OpenRiderList()

    Rectangle {
        anchors.fill: parent
        radius: 10
        color: button.hovered ? Theme.raised : "transparent"
    }
    Row {
        id: faces
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: !Theme.isSmall ? -8 : button.isNarrow ? -26 : -14
        visible: !button.isNarrow || button.screen.areEnough     // the number that is needed comes first

        Repeater {
            id: chosen
            model: button.screen.riderGrid

            Portrait {
                required property string picture
                width: Theme.isSmall ? 36 : 50
                height: width
                source: picture
            }
        }
    }
    Column {
        anchors { left: faces.visible ? faces.right : parent.left; leftMargin: !faces.visible ? 8 : chosen.count ? 12 : 0; right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }

        TightText {
            width: parent.width
            text: "\u2066" + chosen.count + "/" + button.screen.most + "\u2069" + (button.isNarrow && faces.visible ? "" : " " + Words.of("txtRiders"))
            color: button.screen.areEnough ? Theme.good : Theme.dangerText
            font.weight: Font.DemiBold
        }
        GameText {
            width: parent.width
            text: button.screen.areEnough ? Words.of("txtChange") : Words.with("txtRidersNeeded", button.screen.fewest)
            fits: true
            color: Theme.quiet
            font.pixelSize: 13
        }
    }
}
