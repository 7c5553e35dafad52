import QtQuick
import Dossard

/// All are over the line: the first three, what it brought the player, and on with the race.
Item {
    id: outcome

    required property var screen        // the RaceController
    readonly property var firsts: screen.places.slice(0, 3).filter(place => place.rider)
    readonly property var best: screen.contestants.find(rider => rider.part === 1)
    readonly property var won: best && best.arrival ? screen.places[best.arrival - 1] : undefined
    readonly property bool isWon: best?.arrival === 1
    readonly property int tall: Theme.isSmall ? 56 : 92

    width: Theme.isSmall ? 420 : 560
    height: podium.height + verdict.height - 1

    Confetti { anchors { fill: parent; margins: Theme.isSmall ? -30 : -90; bottomMargin: 0 } pieces: 120; visible: outcome.isWon }

    Row {
        id: podium
        anchors.horizontalCenter: parent.horizontalCenter
        height: outcome.tall + (Theme.isSmall ? 92 : 132)
        spacing: 4
        Repeater {
            model: outcome.firsts.length < 3 ? [] : [1, 0, 2]
            Item {
                id: step
                required property int modelData
                readonly property var place: outcome.firsts[modelData]
                readonly property var kit: place.kit
                width: (outcome.width - 40) / 3
                height: podium.height

                Rectangle {
                    id: block
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                    height: outcome.tall * [1, 0.72, 0.5][step.modelData]
                    radius: 8
                    gradient: Gradient {
                        GradientStop { position: 0; color: step.place.isOwn ? "#2f6b42" : Theme.edge }
                        GradientStop { position: 1; color: step.place.isOwn ? Theme.own : Theme.card }
                    }
                    Rectangle { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } height: 10; color: step.place.isOwn ? Theme.own : Theme.card }
                    GameText { anchors.centerIn: parent; text: step.modelData + 1; font.pixelSize: Theme.isSmall ? 24 : 40; font.weight: Font.Black; color: step.modelData === 0 ? Theme.accent : Theme.text }
                }
                Glass {
                    anchors { left: parent.left; right: parent.right; leftMargin: 6; rightMargin: 6; bottom: block.top; bottomMargin: 6 }
                    height: Theme.isSmall ? 40 : 46
                    Column {
                        anchors { left: parent.left; right: parent.right; margins: 6; verticalCenter: parent.verticalCenter }
                        GameText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: step.place.rider; fits: true; font.weight: Font.Bold }
                        GameText { width: parent.width; horizontalAlignment: Text.AlignHCenter; text: step.place.team + " · +" + step.place.points; color: Theme.quiet; font.pixelSize: Theme.textSmall }
                    }
                }
                Jersey {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: block.top; bottomMargin: Theme.isSmall ? 48 : 56 }
                    width: Theme.isSmall ? 44 : 72
                    pattern: step.kit[0]
                    color1: step.kit[1]
                    color2: step.kit[2]
                }
            }
        }
    }
    Glass {
        id: verdict
        anchors { left: parent.left; right: parent.right; top: podium.bottom; topMargin: -1 }
        height: Theme.isSmall ? 64 : 84
        density: 0.96

        Portrait { id: face; anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 44 : 56; height: width; source: outcome.best?.portrait ?? "" }
        Column {
            anchors { left: face.right; leftMargin: 12; right: on.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            GameText {
                width: parent.width
                text: !outcome.best ? "" : outcome.isWon ? Words.with("txtRiderWins", outcome.best.name) : outcome.best.arrival ? Words.of("txtRiderPlace").replace("%1", outcome.best.name).replace("%2", outcome.best.arrival) : outcome.best.name
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                font.weight: Font.Bold
                color: outcome.isWon ? Theme.accent : Theme.text
            }
            GameText { width: parent.width; text: outcome.won ? Words.with("txtPointsNumber", "+" + outcome.won.points) + (outcome.won.climb ? " · " + Words.of("txtListMountain") + " +" + outcome.won.climb : "") : Words.of("txtNoPoints"); fits: true; color: Theme.quiet }
        }
        ActionButton {
            id: on
            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            height: Theme.isSmall ? 46 : 56
            kind: ActionButton.Next
            text: Words.of("txtRideOn")
            onClicked: outcome.screen.BackToRace()
        }
    }
}
