import QtQuick
import Dossard

/// What can be done about a youth whom the scouts have found: learn more, wait or hurry, or nothing more.
Item {
    id: cell

    required property YouthScoutingScreen screen
    property riderRow rider
    readonly property string next: ["txtAge", "", "txtSpeciality", "txtAverage", "txtPotential"][rider.scouted] ?? ""
    readonly property bool isRunning: screen.running > 0 && screen.running === rider.code

    Fact {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        visible: !cell.next
        icon: "check_circle"
        iconColor: Theme.good
        text: Words.of("txtAllKnown")
    }
    ActionButton {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: cell.next && !cell.isRunning
        height: 38
        icon: "search"
        text: cell.next ? Words.of(cell.next) : ""
        spoken: cell.next ? Words.with("txtScoutFact", text) : ""
        usable: !cell.screen.running
        reason: Words.of("txtScoutsBusy")
        onClicked: cell.screen.StartScout(cell.rider.code)
    }
    Item {
        anchors.fill: parent
        visible: cell.isRunning

        GameText {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: cell.screen.timer.text
            color: Theme.accent
            font.pixelSize: Theme.textTitle
            font.weight: Font.Bold
        }
        IconButton {
            anchors { right: token.left; verticalCenter: parent.verticalCenter }
            icon: "smart_display"
            spoken: Words.of("txtWatchVideo")
            usable: !cell.screen.manager.video.timeLeft
            reason: Words.with("txtNextVideo", cell.screen.manager.video.timeLeft)
            onClicked: cell.screen.ScoutAd()
        }
        Pressable {
            id: token
            acts: true
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: Theme.touch
            height: Theme.touch
            spoken: Words.of("txtTokens")
            usable: cell.screen.manager.tokens > 0
            reason: Words.of("txtNotEnoughTokens")
            onClicked: cell.screen.ScoutToken()

            TokenPrice { anchors.centerIn: parent; tokens: 1; color: token.usable ? Theme.accent : Theme.faint }
        }
    }
}
