import QtQuick
import Dossard

/// A club: its kit, its strength, and what it has won this season. The player's own can be changed here.
ManagerPage {
    id: page

    readonly property var tailor: manager.screenWith("OpenOutfitPopUp")
    readonly property var showroom: manager.screenWith("OpenShowroom")

    title: Words.of("txtClub")
    above: [
        ClubNameDialog { screen: page.screen },
        PagePanel {
            panel: page.tailor.outFitDataTween
            ClubKitView { screen: page.tailor }
        },
        ShowroomPanel { screen: page.showroom }
    ]

    TeamPresentation {
        id: presentation
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: parent.width * (Theme.isSmall ? 0.42 : 0.6)
        showsKit: true
        kit: page.screen.kit
        name: page.screen.name
        abb: page.screen.abb
        country: page.screen.country

        ShowroomButton {
            anchors { right: parent.right; top: parent.top; margins: 12 }
            screen: page.showroom
        }
    }
    Card {
        id: level
        anchors { left: presentation.right; leftMargin: Theme.gap; right: parent.right; top: parent.top }
        height: Theme.isSmall ? 72 : 112
        padding: Theme.gapLarge

        GameText {
            id: strength
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: page.screen.level
            font.pixelSize: Theme.isSmall ? 36 : 48
            font.weight: Font.Bold
        }
        GaugeRow {
            anchors { left: strength.right; leftMargin: Theme.margin; right: parent.right; verticalCenter: parent.verticalCenter }
            stacked: true
            text: Words.of("txtLevel")
            value: page.screen.level
            number: "/ 100"
        }
    }
    Grid {
        id: results
        readonly property int lines: 4 / columns

        anchors { left: level.left; right: parent.right; top: level.bottom; bottom: actions.top; topMargin: Theme.gap; bottomMargin: Theme.gap }
        columns: Theme.isSmall ? 2 : 1
        spacing: Theme.gap

        Repeater {
            model: [["leaderboard", "txtPoints"], ["event_available", "txtRaces"], ["flag", "txtStageWon"], ["emoji_events", "txtRacesWon"]]
            ClubResultTile {
                required property int index
                required property var modelData
                width: (results.width - (results.columns - 1) * results.spacing) / results.columns
                height: (results.height - (results.lines - 1) * results.spacing) / results.lines
                icon: modelData[0]
                text: Words.of(modelData[1])
                value: page.screen.results[index]
            }
        }
    }
    Row {
        id: actions
        anchors { left: level.left; right: parent.right; bottom: parent.bottom }
        spacing: 12

        ActionButton {
            width: (parent.width - parent.spacing) / 2
            visible: page.screen.isOwn
            icon: "edit"
            text: Words.of("txtRenameClub")
            onClicked: page.screen.OpenEditClub()
        }
        ActionButton {
            width: (parent.width - parent.spacing) / 2
            visible: page.screen.isOwn
            icon: "palette"
            text: Words.of("txtChangeKit")
            onClicked: page.tailor.OpenOutfitPopUp()
        }
        ActionButton {
            width: parent.width
            visible: !page.screen.isOwn
            kind: ActionButton.Next
            icon: "groups"
            text: Words.of("txtSquad")
            onClicked: page.screen.viewOtherSquad()
        }
    }
}
