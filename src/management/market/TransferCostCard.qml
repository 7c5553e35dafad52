import QtQuick
import Dossard

/// What the rider's team is paid for him, and what comes of it if the club can't afford that. Empty once it is paid.
Card {
    id: card

    required property HiringScreen screen
    readonly property bool isNarrow: width < 280        // and low cards above it

    implicitHeight: Math.max(fee.height, notice.height) + 2 * padding
    padding: Theme.gap - 2

    FactBlock {
        id: fee
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: Math.min(implicitWidth, parent.width / 3)
        visible: !card.screen.answerPanel.isOpen || card.screen.answer !== ContractTalk.Accepted
        text: Words.of("txtTransferFee")
        value: card.screen.clause ? card.screen.ParseMoney(card.screen.clause) : Words.of("txtFree")
        color: card.screen.clause && card.screen.moneyNotice ? Theme.dangerText : Theme.text
    }
    LockNotice {
        id: notice
        anchors { left: fee.right; leftMargin: card.isNarrow ? Theme.gapSmall : Theme.margin; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: card.screen.moneyNotice
        font.pixelSize: card.isNarrow ? Theme.textSmall : Theme.textBody
        text: card.screen.missing ? Words.with("txtFact", Words.of("txtMissing"), card.screen.missing) : card.screen.moneyNotice ? Words.of(card.screen.moneyNotice) : ""
    }
}
