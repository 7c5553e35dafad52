import QtQuick
import Dossard

/// Plans a training camp: where, who, with which coach and for how long. While one runs, shows how far it is.
ManagerPage {
    id: page

    required property Stage screen

    manager: screen.manager
    title: Words.of("txtTrainingCamp")
    above: [
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(1)
            CampSquadPage { screen: page.screen; showsAway: true }
        },
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(2)
            CampPlacesPage { screen: page.screen }
        }
    ]

    CampChoices {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: terms.top; bottomMargin: Theme.gap }
        screen: page.screen
        trainers: page.screen.trainers
    }
    Card {
        id: terms
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: (Theme.isSmall ? 48 : 56) + 2 * padding

        CampTerms { anchors.fill: parent; visible: !page.screen.isRunning; screen: page.screen }
        Item {
            anchors.fill: parent
            visible: page.screen.isRunning

            GameText {
                id: left
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                text: Words.with("txtDaysLeft", page.screen.daysLeft)
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
            }
            BusyBar {
                anchors { left: left.right; right: facts.left; leftMargin: Theme.gap; rightMargin: 2 * Theme.gap; verticalCenter: parent.verticalCenter }
                progress: page.screen.progress
            }
            Row {
                id: facts
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                spacing: Theme.gap
                Fact { icon: "event"; text: Words.of("txtDays") + " " + page.screen.dates; isStrong: true }
                Fact { icon: "payments"; text: page.screen.paid; isStrong: true }
            }
        }
    }
}
