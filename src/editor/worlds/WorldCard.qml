import QtQuick
import Dossard

/// A place for a world: one that the player made, one that came from somebody else, or an invitation to begin. The
/// strip at the top tells them apart: green and a pencil for one's own, blue and people for shared ones.
Item {
    id: card

    required property int index
    required property int code
    required property bool isAvailable
    required property bool isOwn
    required property bool isChanged        // by the player, though it is somebody else's
    required property bool isWomens
    required property bool hasUnsaved       // changes that aren't saved, or a whole new world
    required property string name
    required property string user
    required property string description
    required property string date
    required property var kits              // of its best teams
    property bool isFirst: false            // has the yellow button
    signal begun()
    signal edited()
    signal shared()
    signal rated()
    signal deleted()

    Loader {
        anchors.fill: parent
        sourceComponent: card.isAvailable ? filled : invitation
    }

    Component {
        id: filled

        Rectangle {
            id: face
            readonly property color mark: card.isOwn ? Theme.own : "#1d3a63"

            radius: 16
            border { width: 1; color: Theme.edge }
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.mix(Theme.cardTop, face.mark, 0.8) }
                GradientStop { position: 0.6; color: Theme.cardBottom }
            }

            Row {
                id: strip
                anchors { left: parent.left; right: parent.right; top: parent.top; leftMargin: Theme.margin; rightMargin: 12; topMargin: 12 }
                height: 32
                spacing: 8

                Rectangle {
                    width: 32
                    height: 32
                    radius: 16
                    color: card.isOwn ? Theme.good : "#5aa2ff"
                    Icon { anchors.centerIn: parent; name: card.isOwn ? "edit" : "groups"; size: 20; color: Theme.accentInk }
                }
                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    width: strip.width - 32 - 8 - bin.width - 8
                    text: card.isOwn ? Words.of("txtMadeByYou") : Words.with("txtMadeBy", card.user)
                    fits: true
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.DemiBold
                }
            }
            IconButton {
                id: bin
                anchors { right: parent.right; rightMargin: 10; verticalCenter: strip.verticalCenter }
                icon: "delete"
                spoken: Words.of("txtDelete")
                onClicked: card.deleted()
            }
            Item {
                anchors { left: parent.left; right: parent.right; top: strip.bottom; bottom: facts.top }
                KitRow { size: Math.min(parent.width * 0.3, parent.height * 0.68); kits: card.kits }
            }
            Column {
                id: facts
                anchors { left: parent.left; right: parent.right; bottom: buttons.top; margins: Theme.margin }
                spacing: Theme.isSmall ? 4 : 8

                GameText {
                    width: parent.width
                    text: card.name || Words.of(card.isWomens ? "txtYourWomensWorld" : "txtYourMensWorld")
                    fits: true
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                GameText {
                    width: parent.width
                    height: Theme.isSmall ? 34 : 58
                    verticalAlignment: Text.AlignTop
                    wrapMode: Text.Wrap
                    maximumLineCount: Theme.isSmall ? 2 : 3
                    text: card.isOwn ? Words.of("txtYourWorldUse") : card.description
                    color: Theme.quiet
                }
                Fact {
                    anchors.left: parent.left
                    widest: parent.width
                    icon: card.hasUnsaved ? "save" : card.isChanged ? "edit" : card.isOwn ? "history" : "cloud_done"
                    text: [Words.of(card.isWomens ? "txtWomen" : "txtMen"),
                           card.hasUnsaved ? Words.of("txtChangesWait") : card.isChanged ? Words.of("txtChangedByYou") : Words.date(card.date)].filter(text => text).join(" · ")
                    color: card.hasUnsaved ? Theme.accent : Theme.quiet
                }
            }
            Row {
                id: buttons
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
                spacing: 12

                readonly property real room: width - (share.visible ? share.width + spacing : 0)

                ActionButton {
                    width: (buttons.room - 12) * 0.55
                    kind: card.isFirst ? ActionButton.Next : ActionButton.Plain
                    icon: "edit"
                    text: Words.of("txtEdit")
                    onClicked: card.edited()
                }
                IconButton {
                    id: share
                    anchors.verticalCenter: parent.verticalCenter
                    visible: card.isChanged
                    icon: "upload"
                    spoken: Words.of("txtShare")
                    onClicked: card.shared()
                }
                ActionButton {
                    width: (buttons.room - 12) * 0.45
                    icon: card.isOwn ? "upload" : "star"
                    text: Words.of(card.isOwn ? "txtShare" : "txtRate")
                    onClicked: card.isOwn ? card.shared() : card.rated()
                }
            }
        }
    }
    Component {
        id: invitation

        Pressable {
            id: invite
            radius: 16
            spoken: title.text
            onClicked: card.begun()

            Rectangle {
                anchors.fill: parent
                radius: invite.radius
                color: invite.hovered ? Theme.raised : Theme.card
                opacity: 0.78
                border { width: 2; color: invite.hovered || card.isFirst ? Theme.accent : Theme.edge }
            }
            Column {
                anchors.centerIn: parent
                width: parent.width - 48
                spacing: Theme.isSmall ? 12 : 20

                Rectangle {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: Theme.isSmall ? 72 : 96
                    height: width
                    radius: width / 2
                    color: card.isFirst || invite.hovered ? Theme.accent : Theme.edge
                    Icon {
                        anchors.centerIn: parent
                        name: "add"
                        size: 52
                        color: card.isFirst || invite.hovered ? Theme.accentInk : Theme.text
                    }
                }
                GameText {
                    id: title
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: Words.of("txtNewWorld")
                    fits: true
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                    text: Words.of(card.hasUnsaved ? "txtChangesWait" : "txtNewWorldText")
                    color: card.hasUnsaved ? Theme.accent : Theme.quiet
                    font.pixelSize: Theme.textLarge
                    lineHeight: 1.2
                }
            }
        }
    }
}
