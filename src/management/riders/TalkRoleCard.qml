import QtQuick
import Dossard

/// What a contract hires the rider for.
Card {
    id: card

    required property ContractTalk talk
    readonly property int columns: Theme.isSmall ? 3 : 6
    readonly property bool hasNames: width > 320        // or the card tells only which one is chosen

    implicitHeight: roles.height + Theme.gap + 22 + Theme.gap
    caption: Words.of("txtRole")
    note: hasNames || !talk.role ? "" : Words.of("txtContractRole" + talk.role)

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
                height: Theme.isSmall ? 44 : 76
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
                Grid {      // on a phone the name stands beside the sign
                    anchors.centerIn: parent
                    columns: Theme.isSmall ? 2 : 1
                    spacing: 6
                    horizontalItemAlignment: Grid.AlignHCenter
                    verticalItemAlignment: Grid.AlignVCenter

                    ContractRoleIcon {
                        id: sign
                        width: Theme.isSmall ? 20 : 26
                        role: choice.index + 1
                        color: choice.isChosen ? Theme.accent : Theme.quiet
                    }
                    GameText {
                        visible: card.hasNames
                        width: choice.width - 10 - (Theme.isSmall ? sign.width + parent.spacing : 0)
                        horizontalAlignment: Theme.isSmall ? Text.AlignLeft : Text.AlignHCenter
                        text: sign.title
                        fits: true
                        wrapMode: Text.WordWrap
                        maximumLineCount: Theme.isSmall ? 3 : 2
                        lineHeight: Theme.isSmall ? 0.85 : 0.9
                        color: choice.isChosen ? Theme.text : Theme.quiet
                        font.pixelSize: Theme.isSmall ? Theme.textSmall : Theme.textSmall + 1
                        font.weight: choice.isChosen ? Font.DemiBold : Font.Normal
                    }
                }
            }
        }
    }
}
