import QtQuick
import Dossard

/// What the league is, for who isn't signed in.
Item {
    id: page

    required property var screen        // the GoogleCheck

    Column {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter; verticalCenterOffset: -go.height / 2 }
        spacing: Theme.isSmall ? 8 : 20

        Repeater {
            model: ["flag", "directions_bike", "shield"]

            Row {
                id: reason
                required property int index
                required property string modelData

                width: parent.width
                spacing: 14

                Icon {
                    anchors.verticalCenter: parent.verticalCenter
                    name: reason.modelData
                    color: Theme.accent
                }
                GameText {
                    width: parent.width - 38
                    text: Words.of("txtLeagueReason" + (reason.index + 1))
                    wrapMode: Text.Wrap
                    font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
                }
            }
        }
        FaultText {
            width: parent.width
            text: !page.screen.builtIn ? Words.of("txtOnlineWorld") : page.screen.fault ? Words.of(page.screen.fault) : ""
        }
    }
    ActionButton {
        id: go
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        implicitHeight: 54
        kind: ActionButton.Next
        icon: "login"
        text: Words.of("txtSignIn")
        usable: page.screen.builtIn && !page.screen.isAsking
        reason: page.screen.builtIn ? "" : Words.of("txtOnlineWorld")
        onClicked: page.screen.SignIn()
    }
}
