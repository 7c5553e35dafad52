import QtQuick
import Dossard

/// How the season stands for the teams, or, once a stage of the day is over, how its race stands.
Card {
    id: card

    required property HomeControl screen
    property bool showsRace: false

    padding: 14
    link: Words.of("txtSeeAll")
    onFollowed: showsRace ? screen.OpenRace() : screen.manager.screenWith("OpenClassification").OpenClassification()

    Connections {
        target: card.screen
        function onRefreshed() {
            card.showsRace = card.showsRace && card.screen.hasRace
            Qt.callLater(rows.showOwnTeam)
        }
    }

    component Tab: Pressable {
        property bool isChosen
        property string text

        width: name.implicitWidth
        height: 24
        spoken: text

        SectionTitle { id: name; anchors.verticalCenter: parent.verticalCenter; text: parent.text; color: parent.isChosen ? Theme.text : Theme.faint }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 2
            visible: parent.isChosen && card.screen.hasRace
            color: Theme.text
        }
    }
    Row {
        anchors.left: parent.left
        y: -30      // in the line of the card's link
        spacing: 14

        Tab { text: Words.of("txtTeamRanking"); isChosen: !card.showsRace; onClicked: card.showsRace = false }
        Tab { text: Words.of("txtRace"); isChosen: card.showsRace; visible: card.screen.hasRace; onClicked: card.showsRace = true }
    }
    GameText {
        id: race
        anchors { left: parent.left; right: parent.right }
        height: visible ? 22 : 0
        visible: card.showsRace
        text: card.screen.raceName
        fits: true
        font.weight: Font.DemiBold
    }
    ListView {
        id: rows

        function showOwnTeam() { positionViewAtIndex(card.showsRace ? 0 : card.screen.ownPlace - 1, ListView.Center) }

        anchors { left: parent.left; right: parent.right; top: race.bottom; bottom: parent.bottom }
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: card.showsRace ? card.screen.raceStandings : card.screen.standings
        delegate: HomeStandingRow { width: rows.width }
        onModelChanged: Qt.callLater(showOwnTeam)
        Component.onCompleted: Qt.callLater(showOwnTeam)
    }
    ScrollMark { view: rows; anchors.rightMargin: -10 }
}
