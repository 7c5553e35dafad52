import QtQuick
import Dossard

/// Talks with a rider of the team about a new contract.
ManagerPage {
    id: page

    title: Words.of("txtNewContract")
    above: TalkAnswer {
        talk: page.screen
        onAccepted: page.screen.CloseRenewPopUp(isAccepted)
    }

    TalkPartner {
        id: who
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 216 : 312
        talk: page.screen
    }
    Loader {
        anchors { left: who.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        sourceComponent: Theme.isSmall ? phone : desktop
    }
    Component {
        id: desktop
        Item {
            TalkRoleCard {
                id: role
                anchors { left: parent.left; right: parent.right }
                talk: page.screen
            }
            TalkSalaryCard {
                id: salary
                anchors { left: parent.left; right: terms.left; rightMargin: Theme.gap; top: role.bottom; topMargin: Theme.gap }
                height: (parent.height - role.height) / 2 - Theme.gap
                talk: page.screen
            }
            TalkBonusCard {
                anchors { left: parent.left; right: salary.right; top: salary.bottom; topMargin: Theme.gap; bottom: parent.bottom }
                talk: page.screen
            }
            RenewalTermsCard {
                id: terms
                anchors { right: parent.right; top: role.bottom; topMargin: Theme.gap; bottom: parent.bottom }
                width: 380
                screen: page.screen
            }
        }
    }
    Component {
        id: phone
        Item {
            ScrollArea {
                anchors { left: parent.left; right: terms.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

                TalkRoleCard { width: parent.width; columns: 3; talk: page.screen }
                TalkSalaryCard { width: parent.width; talk: page.screen }
                TalkBonusCard { width: parent.width; talk: page.screen }
            }
            RenewalTermsCard {
                id: terms
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: Theme.side
                screen: page.screen
            }
        }
    }
}
