import QtQuick
import Dossard

/// Covers the screen while the game works through the night, or from one season to the next.
PanelView {
    id: cover

    required property DayChange screen
    readonly property real progress: screen.dayProgress / screen.totalActions

    panel: screen.changeTween
    dismissible: false

    TitleBackdrop {
        veil: 0.25

        Column {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: parent.height * 0.12 }
            width: Math.min(440, parent.width - 2 * Theme.margin)
            spacing: Theme.gap

            GameText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Words.with(cover.screen.isSeason ? "txtSeasonNumber" : "txtDayNumber", cover.screen.from + 1)
                fits: true
                font.pixelSize: Theme.isSmall ? 56 : 88
                font.weight: Font.Black
            }
            BusyBar {
                width: parent.width
                implicitHeight: 12
                progress: cover.progress
            }
            GameText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Words.percent(cover.progress * 100)
                font.pixelSize: Theme.textTitle
                font.weight: Font.DemiBold
            }
        }
    }
}
