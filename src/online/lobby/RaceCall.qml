import QtQuick
import Dossard

/// Calls the player to the start of his race while he looks at something else in the lobby.
Pressable {
    id: call

    required property LobbyControl screen
    readonly property int seconds: screen.races.secondsLeft

    width: face.width + 20
    height: Theme.touch
    radius: height / 2
    spoken: label.text
    visible: screen.races.isInRace && screen.tab !== LobbyControl.RaceTab
    onClicked: screen.OnTabChanged(LobbyControl.RaceTab)

    Rectangle {
        anchors { fill: parent; topMargin: 6; bottomMargin: 6 }
        radius: height / 2
        color: call.hovered ? Theme.hover : Theme.raised
        border.color: Theme.accent
    }
    Row {
        id: face
        anchors.centerIn: parent
        spacing: 6

        Icon { anchors.verticalCenter: parent.verticalCenter; name: "directions_bike"; size: 18; color: Theme.accent }
        GameText {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            text: call.seconds ? Words.with("txtMinutesAtMost", Math.ceil(call.seconds / 60)) : Words.of("txtRaceIsOn")
            color: Theme.accent
            font.weight: Font.DemiBold
        }
    }
}
