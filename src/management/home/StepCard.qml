import QtQuick
import Dossard

/// The next step of the game: a `picture` with its `title`, and below it the `facts` and the yellow button.
/// What else lies on the picture stands at its bottom, below the title.
Item {
    id: card

    required property var screen        // the HomeScreen
    property Component picture
    property real shade: 0.1            // over the picture
    property string caption
    property string title
    property int country: 0             // its flag leads the title
    property alias facts: facts.data
    property string action
    property string icon
    property bool canAct: true
    default property alias content: ground.data
    readonly property int padding: Theme.isSmall ? Theme.gap : Theme.margin
    signal acted()

    Item {
        id: scene
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: strip.top }
        clip: true

        Loader {
            anchors.fill: parent
            sourceComponent: card.picture
        }
        Rectangle {
            anchors.fill: parent
            color: Theme.groundBottom
            opacity: card.shade
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: head.height + 3 * card.padding
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.groundBottom }
                GradientStop { position: 1; color: "transparent" }
            }
            opacity: 0.8
        }
        Item {
            id: ground
            anchors { fill: parent; topMargin: head.y + head.height + Theme.gap }
        }
    }
    Column {
        id: head
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: card.padding; topMargin: card.padding - 4 }
        spacing: Theme.gapSmall

        SectionTitle {
            width: parent.width
            height: 22
            text: card.caption
            color: Theme.text
        }
        Row {
            width: parent.width
            spacing: 12
            Flag {
                id: flag
                anchors.verticalCenter: parent.verticalCenter
                visible: card.country
                width: Theme.isSmall ? 36 : 44
                country: card.country
            }
            GameText {
                width: parent.width - (flag.visible ? flag.width + parent.spacing : 0)
                text: card.title
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textHuge : 32
                font.weight: Font.Bold
            }
        }
    }

    Rectangle {
        id: strip
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: next.height + 2 * card.padding - 8 + (Theme.isSmall ? facts.height + 10 : 0)
        color: Theme.card

        Row {
            id: facts
            anchors { left: parent.left; leftMargin: card.padding; top: Theme.isSmall ? parent.top : undefined; topMargin: 10
                      verticalCenter: Theme.isSmall ? undefined : parent.verticalCenter }
            height: 22
            spacing: Theme.isSmall ? Theme.gap : Theme.margin
            scale: Math.min(1, (strip.width - 3 * card.padding - (Theme.isSmall ? 0 : next.width)) / Math.max(1, width))
            transformOrigin: LayoutMirroring.enabled ? Item.Right : Item.Left
        }
        ActionButton {
            id: next
            anchors { right: parent.right; rightMargin: card.padding; bottom: parent.bottom; bottomMargin: card.padding - 4 }
            width: Theme.isSmall ? parent.width - 2 * card.padding : Math.min(280, 0.36 * card.width)
            kind: ActionButton.Next
            icon: card.icon
            text: card.action
            usable: card.canAct && !card.screen.manager.stepsLocked
            onClicked: card.acted()
        }
    }
    RoundedCorners {}
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: "transparent"
        border.color: Theme.line
    }
}
