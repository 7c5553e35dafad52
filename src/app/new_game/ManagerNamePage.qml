import QtQuick
import Dossard

/// The last step to a career with a team that exists: the manager's name.
Page {
    id: page

    required property GameSelection screen
    readonly property teamCell team: screen.teams.team

    function start() {
        screen.StartSelectedGame()
        ;[firstName, surname].find(name => name.isWrong)?.forceActiveFocus()
    }

    title: Words.of("txtWhoLeads")
    onBack: screen.Back()

    ClubGround {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 0 : 24 }
        width: Math.min(900, parent.width)
        height: Math.min(440, parent.height)
        color1: page.team.m1

        Item {
            id: club
            anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
            width: parent.width * 0.4

            Jersey {
                id: jersey
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 36 : 56 }
                width: 240
                pattern: page.team.maillot
                color1: page.team.m1
                color2: page.team.m2
            }
            Column {
                anchors { left: parent.left; right: parent.right; top: jersey.bottom; margins: 24 }
                spacing: 10
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: page.team.name
                    fits: true
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                Flag {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 32
                    country: page.team.country
                }
            }
        }
        Column {
            anchors { left: club.right; right: parent.right; top: parent.top; margins: Theme.gapLarge + 4 }
            spacing: Theme.isSmall ? 12 : 18

            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: Words.of("txtWhoLeadsText")
                color: Theme.text
                font.pixelSize: Theme.textLarge
                lineHeight: 1.2
            }
            NameInput {
                id: firstName
                width: parent.width
                focus: true
                label: Words.of("txtFirstName")
                rule: Words.of("txtPersonNameRule")
                field: page.screen.managerName
                onEntered: surname.forceActiveFocus()
            }
            NameInput {
                id: surname
                width: parent.width
                label: Words.of("txtSurname")
                rule: Words.of("txtPersonNameRule")
                field: page.screen.managerSurname
                onEntered: page.start()
            }
        }
        ActionButton {
            anchors { left: club.right; right: parent.right; bottom: parent.bottom; margins: Theme.gapLarge + 4 }
            kind: ActionButton.Next
            icon: "flag"
            text: Words.of("txtStartCareer")
            onClicked: page.start()
        }
    }
}
