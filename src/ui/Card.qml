import QtQuick
import Dossard

/// A raised ground for things that belong together. `caption` names them; `link` at the other end is a
/// note, or leads further if `onFollowed` is handled and `leads` is set.
Rectangle {
    id: card

    property string caption
    property string link
    property bool leads: false
    property int padding: Theme.gap
    default property alias content: body.data
    signal followed()

    radius: Theme.radius
    color: Theme.card
    border.color: Theme.line

    SectionTitle {
        id: title
        anchors { left: parent.left; right: more.left; top: parent.top; margins: card.padding; topMargin: 12 }
        text: card.caption
        visible: text
    }
    Pressable {
        id: more
        anchors { right: parent.right; rightMargin: card.padding; verticalCenter: title.verticalCenter }
        width: note.implicitWidth
        height: 20
        visible: card.link
        enabled: card.leads
        activeFocusOnTab: card.leads
        spoken: card.link
        onClicked: card.followed()

        GameText {
            id: note
            anchors.centerIn: parent
            text: card.link
            color: more.hovered ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textSmall + 1
        }
    }
    Item {
        id: body
        anchors {
            fill: parent
            margins: card.padding
            topMargin: card.caption || card.link ? 38 : card.padding
        }
    }
}
