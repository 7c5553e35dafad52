import QtQuick
import Dossard

/// An order, as big as a thumb. The one in force is lit; a press on it ends it.
Pressable {
    id: button

    required property roadOffer offer
    readonly property color ink: offer.lock ? Theme.faint : offer.isUrgent ? Theme.accentInk : Theme.text

    height: Theme.isSmall ? 46 : 52     // five rows have to fit on a phone
    acts: true
    radius: 10
    usable: !offer.lock
    reason: offer.lock ? Words.of(offer.lock) : ""
    spoken: Words.of(offer.word)
    Accessible.checkable: true
    Accessible.checked: offer.isActive

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.offer.isUrgent ? Theme.accent : button.offer.isActive ? Theme.chosen
             : button.down ? Theme.line : button.hovered ? Theme.raised : Qt.alpha(Theme.raised, button.usable ? 0.75 : 0.25)
        border { width: button.offer.isActive ? 2 : 1; color: button.offer.isActive ? Theme.text : button.usable ? Theme.edge : Theme.line }
    }
    SentPulse { visible: button.offer.isSent; radius: button.radius }
    Column {
        anchors.centerIn: parent
        width: parent.width - 2
        spacing: 1

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: button.offer.icon
            size: 20
            color: button.ink
        }
        GameText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: button.spoken
            fits: true
            wrapMode: Text.WordWrap
            maximumLineCount: 2
            lineHeight: 0.85
            color: button.ink
            font.pixelSize: Theme.textSmall
            font.weight: Font.DemiBold
        }
    }
}
