import QtQuick
import Dossard

/// Talks about a contract: the rider, his role, the money, and the `terms`, which hold the offer's button.
/// `answered` comes when the player has heard what he says to the offer. All that is promised can be seen at
/// once, also on a phone.
ManagerPage {
    id: page

    required property ContractTalk screen
    required property Component terms
    property Component costs            // what the club pays others for it, if it does
    readonly property bool isNarrow: width < 850    // on the smallest phones, all but the talk itself makes room
    signal answered(bool isAccepted)

    manager: screen.manager
    above: TalkAnswer {
        talk: page.screen
        onAccepted: page.answered(isAccepted)
    }

    TalkPartner {
        id: who
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: page.isNarrow ? 176 : Theme.isSmall ? 216 : 312
        talk: page.screen
    }
    TalkRoleCard {
        id: role
        anchors { left: who.right; right: Theme.isSmall ? terms.left : parent.right; top: parent.top; leftMargin: Theme.gap; rightMargin: Theme.isSmall ? Theme.gap : 0 }
        talk: page.screen
    }
    Item {
        id: money
        readonly property real cardWidth: Theme.isSmall ? (width - Theme.gap) / 2 : width
        readonly property real cardHeight: Theme.isSmall ? height : (height - Theme.gap) / 2

        anchors { left: role.left; right: terms.left; top: role.bottom; bottom: costs.top; topMargin: Theme.gap; rightMargin: Theme.gap; bottomMargin: costs.height ? Theme.gap : 0 }

        TalkSalaryCard { anchors { left: parent.left; top: parent.top } width: money.cardWidth; height: money.cardHeight; talk: page.screen }
        TalkBonusCard { anchors { right: parent.right; bottom: parent.bottom } width: money.cardWidth; height: money.cardHeight; talk: page.screen }
    }
    Loader {
        id: costs
        anchors { left: money.left; right: money.right; bottom: parent.bottom }
        height: item?.implicitHeight ?? 0
        sourceComponent: page.costs
    }
    Loader {
        id: terms
        anchors { right: parent.right; top: Theme.isSmall ? parent.top : role.bottom; topMargin: Theme.isSmall ? 0 : Theme.gap; bottom: parent.bottom }
        width: page.isNarrow ? 264 : Theme.isSmall ? Theme.side : 380
        sourceComponent: page.terms
    }
}
