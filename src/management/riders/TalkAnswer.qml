import QtQuick
import Dossard

/// What the rider says to the offer.
GameDialog {
    id: dialog

    required property ContractTalk talk
    readonly property bool isAccepted: talk.answer === ContractTalk.Accepted
    readonly property bool isRoleFull: talk.answer === ContractTalk.RoleFull

    panel: talk.answerPanel
    title: talk.rider.firstName + " " + talk.rider.surname
    text: isRoleFull ? Words.with("txtRoleFull", Words.of("txtContractRole" + talk.answeredRole)) : ""
    kind: isAccepted ? ActionButton.Next : ActionButton.Plain
    accept: Words.of(isAccepted || talk.isOver ? "txtClose" : "txtThinkAgain")
    details: Column {
        spacing: Theme.gap

        Item {
            width: parent.width
            height: speech.implicitHeight
            visible: !dialog.isRoleFull

            Portrait {
                id: face
                anchors.left: parent.left
                width: 88
                height: 88
                radius: Theme.radius
                source: dialog.talk.rider.portrait
            }
            SpeechBubble {
                id: speech
                anchors { left: face.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
                isHappy: dialog.isAccepted
                text: Words.of(isHappy ? "txtOfferAccepted" : "txtOfferTooLow")
            }
        }
        GaugeRow {
            width: parent.width
            visible: !dialog.isAccepted
            stacked: true
            text: Words.of("txtSatisfaction")
            value: dialog.talk.satisfaction
        }
        Fact {
            anchors.left: parent.left
            visible: dialog.talk.isOver
            icon: "block"
            text: Words.of("txtTalksOver")
            color: Theme.dangerText
        }
    }
}
