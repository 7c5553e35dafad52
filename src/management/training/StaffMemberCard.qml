import QtQuick
import Dossard

/// Somebody of the staff: skill, what is left of the contract, and whether they are away.
Rectangle {
    id: card

    required property staffMember modelData
    readonly property bool isAway: modelData.status > 0
    readonly property bool endsSoon: modelData.days <= 3
    readonly property bool isNarrow: width < 260
    readonly property real buttonWidth: Math.min(112, (width - (isNarrow ? 68 : 104) - Theme.apart) / 2)
    signal renewed()
    signal dismissed()

    height: Theme.isSmall ? 96 : 114
    radius: 10
    color: Theme.raised

    StaffFace {
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8; rightMargin: 12 }
        person: card.modelData
    }
    Fact {
        anchors { left: parent.left; leftMargin: 12; verticalCenter: buttons.verticalCenter }
        icon: card.isNarrow ? "" : "event"
        text: Words.with("txtDaysShort", card.modelData.days)
        color: card.endsSoon ? Theme.weak : Theme.quiet
    }
    Row {
        id: buttons
        anchors { right: parent.right; bottom: parent.bottom; margins: 8 }
        spacing: Theme.apart

        ActionButton {
            width: card.buttonWidth
            height: 36
            text: Words.of("txtRenew")
            onClicked: card.renewed()
        }
        ActionButton {
            width: card.buttonWidth
            height: 36
            kind: ActionButton.Danger
            text: Words.of("txtDismiss")
            usable: !card.isAway
            reason: card.isAway ? Words.of("txtStatus" + card.modelData.status) : ""
            onClicked: card.dismissed()
        }
    }
}
