import QtQuick
import Dossard

/// A club: its kit and its strength, and below them what the page says about its results. The player's own can
/// be changed here.
ManagerPage {
    id: page

    required property ClubScreen screen
    readonly property ClubKitScreen tailor: manager.screenWith("OpenOutfitPopUp")
    readonly property ShowroomScreen showroom: manager.screenWith("OpenShowroom")

    property alias abb: presentation.abb
    property alias managerName: presentation.manager
    property alias rename: rename.text
    default property alias results: results.data
    signal renameAsked()

    manager: screen.manager
    title: Words.of("txtClub")
    above: [
        PagePanel {
            panel: page.tailor.outFitDataTween
            ClubKitView { screen: page.tailor }
        },
        ShowroomPanel { screen: page.showroom }
    ]

    TeamPresentation {
        id: presentation
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: parent.width * (Theme.isSmall ? 0.4 : 0.5)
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
        height: Theme.isSmall ? 64 : 96
        padding: Theme.gapLarge

        GameText {
            id: strength
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            text: page.screen.level
            font.pixelSize: Theme.isSmall ? 32 : 44
            font.weight: Font.Bold
        }
        GaugeRow {
            anchors { left: strength.right; leftMargin: Theme.margin; right: parent.right; verticalCenter: parent.verticalCenter }
            stacked: true
            text: Words.of("txtLevel")
            value: page.screen.level
            number: LayoutMirroring.enabled ? "\u200F/ 100" : "/ 100"
        }
    }
    Item {
        id: results
        anchors { left: level.left; right: parent.right; top: level.bottom; bottom: actions.top; topMargin: Theme.gap; bottomMargin: Theme.gap }
    }
    Row {
        id: actions
        anchors { left: level.left; right: parent.right; bottom: parent.bottom }
        spacing: 12

        ActionButton {
            id: rename
            width: (parent.width - parent.spacing) / 2
            visible: page.screen.isOwn
            icon: "edit"
            onClicked: page.renameAsked()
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
