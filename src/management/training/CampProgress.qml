import QtQuick
import Dossard

/// How far the running camp is, and the two ways to make it a day shorter.
Item {
    id: camp

    required property TrainingCampScreen screen
    readonly property bool canSpeedUp: screen.daysLeft > 1
    readonly property bool canPay: screen.manager.tokens > 0

    GameText {
        id: days
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        text: Words.with("txtDaysLeft", camp.screen.daysLeft)
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
    BusyBar {
        anchors { left: days.right; right: buttons.left; leftMargin: Theme.gap; rightMargin: 2 * Theme.gap; verticalCenter: parent.verticalCenter }
        progress: camp.screen.progress
    }
    Row {
        id: buttons
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: 12

        VideoButton {
            width: Theme.isSmall ? 186 : 210
            video: camp.screen.manager.video
            label: Words.of("txtDayLess")
            isOffered: camp.canSpeedUp
            missing: Words.of("txtCampEndsToday")
            onClicked: camp.screen.CampAccelAd()
        }
        ActionButton {
            width: Theme.isSmall ? 186 : 210
            text: Words.of("txtDayLess")
            tokens: 1
            usable: camp.canSpeedUp && camp.canPay
            reason: Words.of(camp.canSpeedUp ? "txtNotEnoughTokens" : "txtCampEndsToday")
            onClicked: camp.screen.CampAccelToken()
        }
    }
}
