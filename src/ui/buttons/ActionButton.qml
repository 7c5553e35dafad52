import QtQuick
import Dossard

/// A button with a text. `kind` says what it does to the game: `Next` is the one yellow next step of a
/// screen, `Danger` can't be taken back. `tokens` is its price.
Pressable {
    id: button

    enum Kind { Plain, Next, Danger }
    property int kind: ActionButton.Plain
    property string text
    property string icon
    property int tokens: 0
    property bool saysWhy: kind === ActionButton.Next   // while it is locked, without being asked

    property bool costs: tokens > 0     // or money or time, as a video, or ends something: no focus comes to it by itself
    acts: true
    readonly property bool filled: kind === ActionButton.Next && usable
    readonly property color ink: !usable ? Theme.faint
                                         : filled ? Theme.accentInk
                                                  : kind === ActionButton.Danger ? Theme.dangerText : Theme.text

    // The sign goes before the text is cut.
    readonly property real signRoom: icon ? sign.width + content.spacing : 0
    readonly property real priceRoom: tokens ? price.width + content.spacing : 0
    readonly property real textRoom: width - 2 * (Theme.isSmall ? Theme.gapSmall : Theme.gap) - priceRoom
    readonly property real narrowest: label.implicitWidth * Theme.textLeast / label.font.pixelSize
    readonly property bool hasSign: icon && (!text || narrowest + signRoom <= textRoom)

    implicitWidth: label.implicitWidth + signRoom + priceRoom + 40
    implicitHeight: 48
    radius: 10
    spoken: text

    // The yellow one stands on an edge that it sinks into.
    Rectangle {
        anchors.fill: parent
        visible: button.filled
        radius: button.radius
        color: Theme.accentDeep
    }
    Rectangle {
        id: face
        anchors { fill: parent; topMargin: button.filled && button.down ? 2 : 0; bottomMargin: button.filled && !button.down ? 3 : 0 }
        radius: button.radius
        color: button.filled ? (button.hovered && !button.down ? Theme.accentLight : Theme.accent)
                             : button.down ? Theme.line : button.hovered ? Theme.raised : "transparent"
        border.width: button.filled ? 0 : 2
        border.color: !button.usable ? Theme.line : button.kind === ActionButton.Danger ? Theme.dangerDeep : Theme.edge
    }
    Row {
        id: content
        anchors { centerIn: face; verticalCenterOffset: why.visible ? -why.height / 2 : 0 }
        spacing: Theme.gapSmall

        Icon {
            id: sign
            anchors.verticalCenter: parent.verticalCenter
            visible: button.hasSign
            name: button.icon
            color: button.ink
        }
        TightText {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, button.textRoom - (button.hasSign ? button.signRoom : 0))
            text: button.text
            color: button.ink
            font.pixelSize: Theme.textLarge
            font.weight: button.filled ? Font.Bold : Font.DemiBold
        }
        TokenPrice {
            id: price
            anchors.verticalCenter: parent.verticalCenter
            visible: button.tokens > 0
            tokens: button.tokens
            color: button.ink
        }
    }
    GameText {
        id: why
        anchors { top: content.bottom; topMargin: -2; horizontalCenter: face.horizontalCenter }
        visible: button.saysWhy && !button.usable && text && implicitWidth * Theme.textLeast / font.pixelSize <= width
        width: face.width - 2 * Theme.gapSmall
        horizontalAlignment: Text.AlignHCenter
        text: button.reason
        fits: true
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
    }
}
