import QtQuick
import Dossard

/// A contract to sign: its days, their wage, and what it costs besides.
Pressable {
    id: button

    required property hireOption modelData
    readonly property hireOption option: modelData
    required property RewardedVideo video
    readonly property string wait: option.isVideo ? video.timeLeft : ""
    readonly property color ink: usable ? Theme.text : Theme.faint

    height: Theme.isSmall ? 44 : 48
    acts: true
    radius: 10
    spoken: days.text
    reason: wait ? Words.with("txtNextVideo", wait) : Words.of("txtNotEnoughTokens")

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.down ? Theme.line : button.hovered ? Theme.raised : "transparent"
        border { width: 2; color: button.usable ? Theme.edge : Theme.line }
    }
    TightText {
        id: days
        anchors { left: parent.left; right: wage.left; leftMargin: Theme.gap; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        text: Words.with("txtHireForDays", button.option.days)
        wrapMode: Text.WordWrap
        maximumLineCount: 2
        lineHeight: 0.85
        color: button.ink
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    NumberText {
        id: wage
        anchors { right: price.left; rightMargin: price.width ? Theme.gapSmall : 0; verticalCenter: parent.verticalCenter }
        text: button.option.wage
        color: button.ink
    }
    Item {
        id: price
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        width: tokens.visible ? tokens.width : button.wait ? clock.width : button.option.isVideo ? 24 : 0
        height: 24

        TokenPrice {
            id: tokens
            anchors.verticalCenter: parent.verticalCenter
            visible: button.option.tokens > 0
            tokens: button.option.tokens
            color: button.usable ? Theme.accent : Theme.faint
        }
        Icon {
            visible: button.option.isVideo && !button.wait
            name: "smart_display"
            color: button.ink
        }
        NumberText { id: clock; anchors.verticalCenter: parent.verticalCenter; text: button.wait; color: button.ink }
    }
}
