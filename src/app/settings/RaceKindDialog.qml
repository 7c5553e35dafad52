import QtQuick
import Dossard

/// The choice between the three. A press chooses and closes.
PanelView {
    id: dialog

    required property Ajustes settings

    onDismissed: isOpen = false

    Item {
        anchors.fill: parent

        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(1040, parent.width - 2 * Theme.margin)
            height: Math.min(Theme.isSmall ? 400 : 430, parent.height - 2 * Theme.margin)
            padding: Theme.isSmall ? 16 : 28

            GameText { id: title; anchors.left: parent.left; text: Words.of("txtRoadRacesHow"); font.pixelSize: Theme.textHuge; font.weight: Font.Bold }
            GameText { anchors { right: close.left; rightMargin: 12; verticalCenter: title.verticalCenter } text: Words.of("txtFromNextStage"); color: Theme.quiet }
            IconButton { id: close; anchors { right: parent.right; verticalCenter: title.verticalCenter } icon: "close"; spoken: Words.of("txtClose"); onClicked: dialog.dismiss() }
            Row {
                id: row
                anchors { left: parent.left; right: parent.right; top: title.bottom; topMargin: Theme.isSmall ? 12 : 24; bottom: parent.bottom }
                spacing: Theme.gap
                Repeater {
                    model: kinds.all
                    RaceKindCard {
                        required property var modelData
                        required property int index
                        width: (row.width - 2 * row.spacing) / 3
                        height: row.height
                        kind: modelData
                        isChosen: index === dialog.settings.roadRace
                        onClicked: {
                            dialog.settings.ChooseRoadRace(index)
                            dialog.dismiss()
                        }
                    }
                }
            }
            RaceKinds { id: kinds }
        }
    }
}
