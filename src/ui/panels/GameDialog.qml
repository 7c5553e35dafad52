import QtQuick
import Dossard

/// A question with its answers. `declined` comes with the second button, Escape and a press beside it. With one
/// button only, Escape presses that.
PanelView {
    id: dialog

    property string title
    property string text
    property string icon
    property string accept
    property string decline
    property int kind: ActionButton.Next    // of the accepting button
    property int tokens: 0                  // what accepting costs
    property string videoWait               // accepting begins a video: the time until the next one is ready
    property bool usable: !videoWait        // whether it can be accepted, else the reason why not
    property string reason: videoWait ? Words.with("txtNextVideo", videoWait) : ""
    property Component details              // between the text and the buttons
    signal accepted()
    signal declined()

    dismissible: decline
    onDismissed: declined()
    readonly property bool isEasy: usable && !tokens && (kind === ActionButton.Next || !decline)     // costs nothing, loses nothing
    Keys.onEscapePressed: if (!decline && usable && !tokens) accepted()
    Keys.onReturnPressed: event => confirm(event)
    Keys.onEnterPressed: event => confirm(event)
    function confirm(event) {
        event.accepted = isOpen
        if (isOpen && isEasy && !event.isAutoRepeat)
            accepted()
    }

    Item {
        anchors.fill: parent

        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(480, parent.width - 2 * Theme.margin)
            height: Math.min(column.implicitHeight + 2 * padding, parent.height - 2 * Theme.margin)
            padding: Theme.isSmall ? 18 : 24

            CardStack {
                id: column
                spacing: 12
                gap: card.padding

                Icon {
                    anchors.left: parent.left
                    visible: name
                    name: dialog.icon
                    size: 40
                    color: dialog.kind === ActionButton.Danger ? Theme.danger : Theme.accent
                }
                GameText {
                    width: parent.width
                    wrapMode: Text.Wrap
                    text: dialog.title
                    font.pixelSize: Theme.textTitle
                    font.weight: Font.Bold
                }
                GameText {
                    width: parent.width
                    visible: text
                    wrapMode: Text.Wrap
                    text: dialog.text
                    color: Theme.quiet
                    font.pixelSize: Theme.textLarge
                    lineHeight: 1.2
                }
                Loader {
                    width: parent.width
                    visible: dialog.details
                    focus: true     // whoever types goes on at once
                    sourceComponent: dialog.details
                }
                actions: Row {
                    readonly property real widest: (column.width - spacing) / 2
                    anchors.right: parent.right
                    spacing: 12

                    ActionButton {
                        visible: text
                        width: Math.min(implicitWidth, parent.widest)
                        text: dialog.decline
                        onClicked: dialog.dismiss()
                    }
                    ActionButton {
                        kind: dialog.kind
                        width: Math.min(implicitWidth, dialog.decline ? parent.widest : column.width)
                        text: dialog.videoWait || dialog.accept
                        tokens: dialog.tokens
                        usable: dialog.usable
                        reason: dialog.reason
                        onClicked: dialog.accepted()
                    }
                }
            }
        }
    }
}
