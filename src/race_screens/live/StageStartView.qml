import QtQuick
import Dossard

/// What lies ahead, shown while the road, the riders and the picture are made ready. Starts the race as soon as it
/// can be seen.
FocusScope {
    id: view

    required property LiveRace screen
    required property RoadPicture picture
    readonly property liveStage race: screen.race
    readonly property bool awaitsPicture: screen.preparation === LiveRace.Ready && picture.isComing
    readonly property bool isReady: screen.preparation === LiveRace.Ready && !awaitsPicture
    readonly property bool isUnready: screen.preparation === LiveRace.Unready

    WholeScreen {
        Rectangle { anchors.fill: parent; color: Theme.groundBottom }
        StageLandscape {
            anchors.fill: parent
            type: view.race.type
            fillMode: Image.PreserveAspectCrop
        }
        Rectangle {                     // keeps the letters clear of the sky
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.72) }
                GradientStop { position: 0.35; color: Qt.alpha(Theme.groundBottom, 0.1) }
                GradientStop { position: 1; color: Qt.alpha(Theme.groundBottom, 0.72) }
            }
        }
    }
    Column {
        id: title
        anchors { left: parent.left; right: teams.left; top: parent.top; margins: Theme.margin }
        spacing: Theme.isSmall ? 2 : Theme.gapSmall

        Item {
            width: parent.width
            height: Theme.isSmall ? 36 : 54

            Flag { id: flag; anchors { left: parent.left; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 40 : 60; country: view.race.country }
            GameText {
                anchors { left: flag.right; leftMargin: Theme.gap; right: parent.right }
                height: parent.height
                text: view.race.name
                fits: true
                font.pixelSize: Theme.isSmall ? 28 : 44
                font.weight: Font.Bold
            }
        }
        Row {
            anchors.left: parent.left
            height: 24
            spacing: Theme.margin
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: !view.race.isOneDay; icon: "flag"; text: Words.with("txtStageNumber", view.race.stage); color: Theme.text; isStrong: !Theme.isSmall }
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: view.width > 900; icon: "event"; text: Words.with("txtDayNumber", view.race.day); color: Theme.text; isStrong: !Theme.isSmall }
            StageTypeFact { type: view.race.type }
            Fact { anchors.verticalCenter: parent.verticalCenter; icon: "straighten"; text: Words.with("txtKilometres", view.race.length); color: Theme.text; isStrong: !Theme.isSmall }
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: view.screen.minutesToWatch > 0; icon: "schedule"; text: Words.with("txtMinutesToWatch", view.screen.minutesToWatch, view.screen.watchedSpeed); color: Theme.text; isStrong: !Theme.isSmall }
        }
    }
    Glass {
        id: simply
        anchors { left: parent.left; right: teams.left; top: title.bottom; margins: Theme.margin; rightMargin: Theme.gap }
        visible: view.picture.isTooLarge
        height: Math.max(why.height, again.height) + 12

        GameText {
            id: why
            anchors { left: parent.left; leftMargin: Theme.gap; right: again.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
            text: Words.of("txtPictureTooLarge")
            wrapMode: Text.Wrap
        }
        ActionButton {
            id: again
            anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
            text: Words.of("txtRetry")
            onClicked: view.picture.picture.tryAgain()
        }
    }
    Glass {
        anchors { left: parent.left; right: teams.left; top: simply.visible ? simply.bottom : title.bottom; bottom: parent.bottom; margins: Theme.margin; rightMargin: Theme.gap }

        StageProfile {
            anchors { fill: parent; margins: Theme.gap }
            graph: view.screen.graph
            start: view.race.start
            finish: view.race.finish
        }
    }
    StartTeams {
        id: teams
        anchors { right: parent.right; top: parent.top; bottom: start.top; margins: Theme.margin; bottomMargin: 12 }
        width: Theme.side
        teams: view.screen.teams
    }
    ActionButton {
        id: start
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        width: teams.width
        implicitHeight: 56
        kind: ActionButton.Next
        icon: view.isReady ? "directions_bike" : ""
        text: Words.of(["txtBuildingRoad", "txtLiningUpRiders", view.race.isOneDay ? "txtStartRace" : "txtStartStage", "txtContinue"][view.awaitsPicture ? LiveRace.LiningUp : view.screen.preparation])
        usable: view.isReady || view.isUnready
        onClicked: view.isReady ? view.screen.CloseRaceInfoPanel() : view.screen.ForceExitSim()

        Glass {
            anchors.fill: parent
            z: -1
            visible: !start.usable
            radius: 10
        }
        BusyBar {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12; bottomMargin: 6 }
            visible: !start.usable
            height: 4
            progress: view.awaitsPicture ? -1 : view.screen.preparation === LiveRace.BuildingRoad ? 0.3 : 0.7
        }
    }
    Notice {
        isOpen: view.isUnready
        icon: "error"
        color: Theme.dangerText
        text: Words.of(view.race.isOneDay ? "txtRaceNotReady" : "txtStageNotReady")
    }
}
