import Dossard

/// Puts the offer to the rider.
ActionButton {
    required property var talk          // a ContractTalk

    kind: ActionButton.Next
    icon: "handshake"
    text: Words.of("txtMakeOffer")
    usable: !talk.isOver
    reason: Words.of("txtTalksOver")
    onClicked: talk.MakeOffer()
}
