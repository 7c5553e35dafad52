import QtQuick
import Dossard

/// What stands in a card, one below the other, over the `actions`, which always stay in reach: what is too
/// high for the card scrolls.
Item {
    id: stack

    default property alias content: area.content
    property alias spacing: area.spacing
    property alias subject: area.subject
    property alias actions: buttons.data
    property int gap: Theme.gap         // above the actions
    readonly property real below: buttons.height ? buttons.height + gap : 0

    implicitHeight: area.contentHeight + below
    anchors.fill: parent

    ScrollArea {
        id: area
        anchors { fill: parent; bottomMargin: stack.below }
    }
    ScrollFade { view: area }
    Column {
        id: buttons
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: 12
    }
}
