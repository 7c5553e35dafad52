import QtQuick
import Dossard

/// Talks about a contract: the rider, his role, the money, and the `terms`, which hold the offer's button.
/// `answered` comes when the player has heard what he says to the offer.
ManagerPage {
    id: page

    required property Component terms
    signal answered(bool isAccepted)

    above: TalkAnswer {
        talk: page.screen
        onAccepted: page.answered(isAccepted)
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
            Loader {
                id: terms
                anchors { right: parent.right; top: role.bottom; topMargin: Theme.gap; bottom: parent.bottom }
                width: 380
                sourceComponent: page.terms
            }
        }
    }
    Component {
        id: phone
        Item {
            ScrollArea {
                anchors { left: parent.left; right: terms.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }

                TalkRoleCard { width: parent.width; columns: width < 300 ? 2 : 3; talk: page.screen }
                TalkSalaryCard { width: parent.width; talk: page.screen }
                TalkBonusCard { width: parent.width; talk: page.screen }
            }
            Loader {
                id: terms
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: Theme.side
                sourceComponent: page.terms
            }
        }
    }
}
