import Dossard

/// Puts the offer to the rider.
ActionButton {
    required property ContractTalk talk

    kind: ActionButton.Next
    icon: "handshake"
    text: Words.of("txtMakeOffer")
    usable: !talk.lock
    reason: talk.lock ? Words.of(talk.lock) : ""
    onClicked: talk.MakeOffer()
}
