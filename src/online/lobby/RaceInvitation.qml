import QtQuick
import Dossard

/// The race that may be next, or the one that the player is in: its road, how long until it starts, who stands
/// there already, and the player's own riders.
Item {
    id: card

    required property LobbyControl screen
    readonly property LobbyRaces races: screen.races
    readonly property LobbyRiders riders: screen.riders
    readonly property openRaceRow race: races.race
    readonly property int pad: Theme.isSmall ? 10 : Theme.margin
    readonly property string title: race.name + race.stage

    // When a race starts, the next one takes its place; a press that was meant for the one mustn't pay for the other.
    onTitleChanged: Window.window?.settle()

    Rectangle { anchors.fill: parent; radius: Theme.radius; color: Theme.card }
    Item {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: places.top; bottomMargin: card.pad - 6 }
        clip: true

        StageLandscape { anchors.fill: parent; type: card.race.type; fillMode: Image.PreserveAspectCrop }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.8) }
                GradientStop { position: 0.5; color: Qt.alpha(Theme.groundBottom, 0.12) }
                GradientStop { position: 1; color: Qt.alpha(Theme.groundBottom, 0.75) }
            }
        }
        StageProfile {
            anchors { fill: parent; margins: card.pad; topMargin: Theme.isSmall ? 52 : 96; bottomMargin: 6 }
            graph: card.races.lobbyRaceProfile
            start: card.races.start
            finish: card.races.end
            levelColor: "transparent"
        }
    }
    Column {
        anchors { left: parent.left; right: clock.left; top: parent.top; margins: card.pad }
        spacing: Theme.isSmall ? 2 : 8

        Row {
            width: parent.width
            spacing: 12

            Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: Theme.isSmall ? 28 : 44; country: card.race.country }
            GameText {
                width: parent.width - flag.width - 12
                text: card.race.name
                fits: true
                font { pixelSize: Theme.isSmall ? Theme.textTitle : 32; weight: Font.Bold }
            }
        }
        Row {
            anchors.left: parent.left
            spacing: Theme.isSmall ? 10 : Theme.margin

            StageTypeFact { type: card.race.type; isBrief: card.width < 500 }
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: !card.race.isOneDay; icon: "flag"; text: Words.with("txtStageNumber", card.race.stage); color: Theme.text }
            Fact { anchors.verticalCenter: parent.verticalCenter; icon: "straighten"; text: Words.with("txtKilometres", card.race.length); color: Theme.text }
            Fact { anchors.verticalCenter: parent.verticalCenter; icon: "schedule"; text: Words.with("txtMinutesAbout", card.race.duration); color: Theme.text }
            Fact { anchors.verticalCenter: parent.verticalCenter; visible: card.races.isInRace; icon: "public"; text: card.race.world ? Words.of(card.race.world) : ""; color: Theme.text }
        }
    }
    StartClock {
        id: clock
        anchors { right: parent.right; rightMargin: card.pad; top: parent.top; topMargin: Theme.isSmall ? 2 : 8 }
        seconds: card.races.secondsLeft
        isLate: card.race.isLate
        hasStarted: card.races.isInRace && !seconds
    }
    Grid {
        id: places
        anchors { left: parent.left; right: parent.right; bottom: strip.top; leftMargin: card.pad; rightMargin: card.pad; bottomMargin: card.pad - 6 }
        columns: 5
        spacing: Theme.isSmall ? 5 : 8

        Repeater {
            model: card.races.playerGrid

            StartNumber {
                required property startPlace modelData
                width: (places.width - 4 * places.spacing) / 5
                height: Theme.isSmall ? 32 : 48
                player: modelData
            }
        }
    }
    Rectangle {
        id: strip
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Theme.isSmall ? 62 : 84
        color: Theme.card

        Rectangle { width: parent.width; height: 1; color: Theme.line }
        ChosenRiders {
            anchors { left: parent.left; leftMargin: card.pad - 8; right: go.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            height: parent.height - 12
            visible: !card.races.isInRace
            screen: card.riders
        }
        Column {
            anchors { left: parent.left; leftMargin: card.pad; right: go.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            visible: card.races.isInRace
            spacing: 2

            Fact {
                anchors.left: parent.left
                icon: "check_circle"
                iconColor: Theme.good
                text: Words.inWorld(card.race.world === "txtWomen", "txtYouAreIn")
                color: Theme.text
                isStrong: true
            }
            GameText {
                width: parent.width
                text: Words.of("txtResultOnlyThere")
                fits: true
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
        Loader {
            id: go
            anchors { right: parent.right; rightMargin: card.pad; verticalCenter: parent.verticalCenter }
            width: Theme.isSmall ? 176 : 248
            sourceComponent: card.races.isInRace ? back : card.riders.areEnough ? join : choose
        }
    }
    Component {
        id: choose
        ActionButton {
            implicitHeight: Theme.isSmall ? 46 : 54
            kind: ActionButton.Next
            icon: "groups"
            text: Words.of("txtLineUp")
            onClicked: card.riders.OpenRiderList()
        }
    }
    Component {
        id: join
        ActionButton {
            implicitHeight: Theme.isSmall ? 46 : 54
            kind: ActionButton.Next
            icon: Theme.isSmall ? "" : "directions_bike"
            text: Words.of("txtTakePart")
            tokens: card.riders.price
            usable: !card.race.isLate
            reason: Words.of("txtRaceStarts")
            onClicked: card.riders.JoinRace()
        }
    }
    Component {
        id: back
        ActionButton {
            implicitHeight: Theme.isSmall ? 46 : 54
            kind: ActionButton.Next
            icon: "directions_bike"
            text: Words.of("txtBackToRace")
            onClicked: card.riders.ReConnect()
        }
    }
    RoundedCorners {}
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border.color: Theme.line
    }
}
