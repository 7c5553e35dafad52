import QtQuick
import Dossard

/// What a contract hires the rider for.
Card {
    id: card

    required property var talk          // a ContractTalk
    property int columns: 6

    implicitHeight: roles.height + Theme.gap + 22 + Theme.gap
    caption: Words.of("txtRole")

    Grid {
        id: roles
        width: parent.width
        columns: card.columns
        spacing: 8

        Repeater {
            model: 6

            Pressable {
                id: choice
                required property int index
                readonly property bool isChosen: card.talk.role === index + 1

                width: (roles.width - (card.columns - 1) * roles.spacing) / card.columns
                height: Theme.isSmall ? 64 : 76
                radius: 10
                spoken: sign.title
                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: isChosen
                onClicked: card.talk.ChangeRole(index)

                Rectangle {
                    anchors.fill: parent
                    radius: choice.radius
                    color: choice.isChosen || choice.hovered ? Theme.raised : "transparent"
                    border { width: choice.isChosen ? 2 : 1; color: choice.isChosen ? Theme.text : Theme.line }
                }
                Column {
                    anchors.centerIn: parent
                    width: parent.width - 12
                    spacing: Theme.isSmall ? 3 : 7

                    ContractRoleIcon {
                        id: sign
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: Theme.isSmall ? 22 : 26
                        role: choice.index + 1
                        color: choice.isChosen ? Theme.accent : Theme.quiet
                    }
                    GameText {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        text: sign.title
                        fits: true
                        wrapMode: Text.Wrap
                        maximumLineCount: 2
                        lineHeight: 0.9
                        color: choice.isChosen ? Theme.text : Theme.quiet
                        font.pixelSize: Theme.textSmall + 1
                        font.weight: choice.isChosen ? Font.DemiBold : Font.Normal
                    }
                }
            }
        }
    }
}
