import QtQuick
import Dossard

/// A place for a career: the club that plays there, or an invitation to begin.
Item {
    id: slot

    required property int index
    required property int code
    required property bool isUsed
    required property bool isLatest
    required property bool isHub
    required property bool isNewer
    required property string teamName
    required property int season
    required property int day
    required property int country
    required property string lastSave
    required property int maillotType
    required property string maillotC1
    required property string maillotC2
    property bool isFirstStep: false        // there is nothing to continue: begin here
    signal continued()
    signal begun()
    signal deleted()

    Loader {
        anchors.fill: parent
        sourceComponent: slot.isUsed ? career : invitation
    }

    Component {
        id: career

        ClubGround {
            color1: slot.maillotC1

            Jersey {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; bottom: facts.top; margins: Theme.margin + 2 }
                width: 260
                pattern: slot.maillotType
                color1: slot.maillotC1
                color2: slot.maillotC2
            }
            Column {
                id: facts
                anchors { left: parent.left; right: parent.right; bottom: buttons.top; margins: Theme.margin }
                spacing: Theme.isSmall ? 8 : 12

                Row {
                    anchors.left: parent.left
                    spacing: 12
                    Flag {
                        id: flag
                        anchors.verticalCenter: parent.verticalCenter
                        width: 32
                        country: slot.country
                    }
                    GameText {
                        width: slot.width - 2 * Theme.margin - flag.width - 12
                        text: slot.teamName
                        fits: true
                        font.pixelSize: Theme.textHuge
                        font.weight: Font.Bold
                    }
                }
                Column {
                    width: parent.width
                    visible: slot.season > 0        // a damaged career doesn't tell
                    spacing: 6
                    GameText {
                        width: parent.width
                        text: Words.with("txtTwoFacts", Words.of("txtSeason"), slot.season, Words.of("txtDia"), slot.day)
                        font.pixelSize: Theme.textLarge
                        font.weight: Font.Medium
                    }
                    Gauge {
                        width: parent.width
                        value: slot.day / 72 * 100
                        color: Theme.accent
                    }
                }
                Fact {
                    anchors.left: parent.left
                    visible: slot.season > 0
                    widest: parent.width
                    icon: slot.isHub ? "dashboard" : "view_agenda"
                    text: Words.of(slot.isHub ? "txtFromHub" : "txtFromDesk")
                }
                Fact {
                    anchors.left: parent.left
                    visible: slot.isNewer
                    widest: parent.width
                    icon: "update"
                    color: Theme.text
                    text: Words.of("txtNewerGame")
                }
                Fact {
                    anchors.left: parent.left
                    visible: slot.lastSave && !slot.isNewer
                    widest: parent.width
                    icon: "history"
                    text: Words.with("txtLastVisit", Words.date(slot.lastSave))
                }
            }
            Row {
                id: buttons
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
                spacing: 12
                ActionButton {
                    width: parent.width - bin.width - 12
                    kind: slot.isLatest ? ActionButton.Next : ActionButton.Plain
                    icon: "play_arrow"
                    text: Words.of("txtContinue")
                    onClicked: slot.continued()
                }
                IconButton {
                    id: bin
                    anchors.verticalCenter: parent.verticalCenter
                    icon: "delete"
                    spoken: Words.of("txtDelete")
                    onClicked: slot.deleted()
                }
            }
        }
    }
    Component {
        id: invitation

        Pressable {
            id: invite
            radius: 16
            spoken: Words.of("txtNewCareer")
            onClicked: slot.begun()

            Rectangle {
                anchors.fill: parent
                radius: invite.radius
                color: invite.hovered ? Theme.raised : Theme.card
                opacity: 0.78
            }
            Rectangle {
                anchors.fill: parent
                radius: invite.radius
                color: "transparent"
                border { width: 2; color: invite.hovered || slot.isFirstStep ? Theme.accent : Theme.edge }
            }
            Column {
                anchors.centerIn: parent
                width: parent.width - 64
                spacing: 20

                Rectangle {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 96
                    height: 96
                    radius: 48
                    color: slot.isFirstStep || invite.hovered ? Theme.accent : Theme.edge
                    scale: invite.down ? 0.94 : 1
                    Icon {
                        anchors.centerIn: parent
                        name: "add"
                        size: 52
                        color: slot.isFirstStep || invite.hovered ? Theme.accentInk : Theme.text
                    }
                }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: Words.of("txtNewCareer")
                    fits: true
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.Wrap
                    text: Words.of("txtNewCareerText")
                    color: Theme.quiet
                    font.pixelSize: Theme.textLarge
                    lineHeight: 1.2
                }
            }
        }
    }
}
