import QtQuick
import Dossard

/// Before an online race: who comes, what lies ahead, and how long still.
Item {
    id: view

    required property RaceClient screen
    readonly property liveStage race: screen.race

    InputBlocker {}
    WholeScreen {
        Rectangle {                     // keeps the letters clear of the sky
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.75) }
                GradientStop { position: 0.4; color: Qt.alpha(Theme.groundBottom, 0.1) }
                GradientStop { position: 1; color: Qt.alpha(Theme.groundBottom, 0.75) }
            }
        }
    }
    Column {
        id: title
        anchors { left: parent.left; right: clock.left; top: parent.top; margins: Theme.margin }
        spacing: Theme.isSmall ? 2 : 8

        Item {
            width: parent.width
            height: Theme.isSmall ? 36 : 54
            Flag { id: flag; anchors { left: parent.left; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 40 : 60; country: view.race.country }
            GameText {
                anchors { left: flag.right; leftMargin: Theme.gap; right: parent.right }
                height: parent.height
                text: view.race.name
                fits: true
                font { pixelSize: Theme.isSmall ? 28 : 44; weight: Font.Bold }
            }
        }
        Row {
            anchors.left: parent.left
            height: 24
            spacing: Theme.margin
            StageTypeFact { type: view.race.type }
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: !view.race.isOneDay; icon: "flag"; text: Words.with("txtStageNumber", view.race.stage); color: Theme.text; isStrong: !Theme.isSmall }
            Fact { anchors.verticalCenter: parent.verticalCenter; icon: "straighten"; text: Words.with("txtKilometres", view.race.length); color: Theme.text; isStrong: !Theme.isSmall }
        }
    }
    StartClock {
        id: clock
        anchors { right: parent.right; top: parent.top; margins: Theme.margin; topMargin: Theme.isSmall ? 2 : 10 }
        visible: view.screen.isCounting && !view.screen.isLost     // without the host it stands still
        seconds: view.screen.timeLeft
    }
    Glass {
        anchors { left: parent.left; right: parent.right; top: title.bottom; bottom: places.top; margins: Theme.margin; bottomMargin: Theme.gap }
        StageProfile { anchors { fill: parent; margins: Theme.gap } graph: view.screen.graph; start: view.race.start; finish: view.race.finish }
    }
    Grid {
        id: places
        anchors { left: parent.left; right: parent.right; bottom: foot.top; margins: Theme.margin; bottomMargin: Theme.gap }
        columns: 5
        spacing: 8

        Repeater {
            model: view.screen.players
            StartNumber {
                required property racePlayerRow modelData
                width: (places.width - 32) / 5
                height: Theme.isSmall ? 40 : 56
                player: modelData
                Glass { anchors.fill: parent; z: -1; radius: Theme.radiusSmall }
            }
        }
    }
    Item {
        id: foot
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        height: Theme.isSmall ? 44 : 52

        ActionButton {
            id: leave
            anchors.left: parent.left
            height: parent.height
            icon: "logout"
            text: Words.of("txtLeave")
            onClicked: view.screen.PopUpExitPanel()
            Glass { anchors.fill: parent; z: -1; radius: 10 }
        }
        Fact {
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            icon: view.screen.isLost ? "wifi_off" : "directions_bike"
            text: view.screen.isLost ? Words.of("txtConnecting")
                : view.screen.isCounting ? Words.with("txtPlayersReady", view.screen.playerCount) : Words.of("txtLiningUpRiders")
            color: Theme.text
            isStrong: true
        }
    }
}
