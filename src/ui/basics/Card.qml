import QtQuick
import Dossard

/// A raised ground for things that belong together. `caption` names them; at the other end stands a quiet
/// `note`, or a `link` that leads further when it is `followed`.
Rectangle {
    id: card

    property string caption
    property string note
    property string link
    property int padding: Theme.gap
    default property alias content: body.data
    signal followed()

    radius: Theme.radius
    border.color: Theme.line
    gradient: Gradient {
        GradientStop { position: 0; color: Theme.cardTop }
        GradientStop { position: 1; color: Theme.cardBottom }
    }

    SectionTitle {
        id: title
        anchors { left: parent.left; right: remark.left; top: parent.top; margins: card.padding; topMargin: Theme.gap - 4; rightMargin: remark.text ? 6 : 0 }
        text: card.caption
        visible: text
    }
    GameText {
        id: remark
        readonly property real least: 1.05 * implicitWidth * Theme.textLeast / font.pixelSize
        readonly property real rest: card.width - 2 * card.padding - 6 - 0.75 * title.implicitWidth     // beside a name that is as narrow as it gets
        readonly property bool hasRoom: rest >= least || /\d/.test(text)       // figures stay, words go before a name is cut

        anchors { right: parent.right; rightMargin: card.padding; verticalCenter: title.verticalCenter }
        visible: !card.link && hasRoom
        width: card.link ? implicitWidth : hasRoom ? Math.min(implicitWidth, Math.max(least, rest)) : 0
        fits: true
        horizontalAlignment: Text.AlignRight
        text: card.link || card.note
        color: Theme.quiet
        font.pixelSize: Theme.textSmall + 1
    }
    Loader {
        anchors.fill: remark
        active: card.link
        sourceComponent: Pressable {
            spoken: card.link
            onClicked: card.followed()

            GameText {
                anchors.centerIn: parent
                text: card.link
                color: parent.hovered ? Theme.accentLight : Theme.text
                font.pixelSize: Theme.textSmall + 1
                font.weight: Font.Medium
            }
        }
    }
    Item {
        id: body
        anchors {
            fill: parent
            margins: card.padding
            topMargin: card.caption || remark.text ? Theme.gap + 22 : card.padding
        }
    }
}
