import QtQuick
import Dossard

/// Who rolls off the ramp next. The player rides his own riders; the others only need the start, or not even that.
Glass {
    id: card

    required property TimeTrialController screen
    readonly property trialStarter starter: screen.next
    readonly property bool waits: starter.waits
    onWaitsChanged: if (waits) Window.window?.settle()      // whoever has sent a rival off would ride at once

    height: column.height + 2 * Theme.gap

    Column {
        id: column
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
        spacing: Theme.gap

        Item {
            width: parent.width
            height: 56

            Portrait {
                id: face
                anchors.left: parent.left
                visible: card.starter.isOwn
                width: visible ? 56 : 0
                height: 56
                source: card.starter.portrait
            }
            Column {
                anchors { left: face.right; leftMargin: face.visible ? 12 : 0; right: parent.right; verticalCenter: parent.verticalCenter }
                SectionTitle { width: parent.width; text: Words.of("txtStartsNext") }
                GameText { width: parent.width; text: card.starter.name; fits: true; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
                GameText { width: parent.width; text: card.starter.team; fits: true; color: Theme.quiet }
            }
        }
        ActionButton {
            width: parent.width
            visible: card.starter.waits
            kind: ActionButton.Next
            icon: card.starter.isOwn ? "directions_bike" : "timer"
            text: Words.of(!card.starter.isOwn ? "txtStart" : card.screen.race.isOneDay ? "txtRideRace" : "txtRideStage")
            onClicked: card.starter.isOwn ? card.screen.StartMyRider() : card.screen.SimulateFirstRival()
        }
        Item {                      // as high as the button: the riders take turns quickly
            width: parent.width
            height: 48
            visible: !card.starter.waits

            BusyBar {
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
                height: 4
                progress: card.screen.finished / Math.max(1, card.screen.starters)
            }
        }
    }
}
