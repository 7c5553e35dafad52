import QtQuick
import Dossard

/// A bonus for one stage with the riders whom it helps most, or both together for tokens.
EntryChoiceTile {
    id: choice

    property var bonuses: []    // their codes
    property var effects: []
    property var gains: []      // BonusGain
    property int tokens: 0
    readonly property color ink: usable ? Theme.text : Theme.faint

    spoken: bonuses.map(code => Words.of("txtRaceBonus" + code)).join(", ")

    Row {
        id: signs
        anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 120 : 200
        spacing: Theme.isSmall ? 8 : 16

        Repeater {
            model: choice.bonuses
            SymbolPicture {
                required property int modelData
                width: Theme.isSmall ? 44 : 76
                folder: "UI/Bonus/"
                number: modelData
                color: choice.ink
            }
        }
    }
    Column {
        id: names
        anchors { left: signs.right; leftMargin: Theme.gap; right: helped.visible ? helped.left : price.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        spacing: 4

        Repeater {
            model: choice.bonuses
            Row {
                required property int index
                required property int modelData
                anchors.left: parent.left       // the right, in Arabic
                spacing: 12

                GameText {
                    text: Words.of("txtRaceBonus" + parent.modelData)
                    color: choice.ink
                    font.pixelSize: Theme.isSmall ? Theme.textTitle : Theme.textHuge
                    font.weight: Font.Bold
                }
                NumberText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: choice.effects[parent.index] ?? ""
                    color: choice.usable ? Theme.good : Theme.faint
                    font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                }
            }
        }
    }
    Row {
        id: helped
        anchors { right: parent.right; rightMargin: Theme.isSmall ? 36 : 56; verticalCenter: parent.verticalCenter }
        visible: faces.count > 0
        spacing: Theme.isSmall ? 4 : Theme.gap

        Repeater {
            id: faces
            readonly property real room: choice.width - Theme.margin - signs.width - names.implicitWidth - 2 * Theme.gap - helped.anchors.rightMargin
            readonly property real each: (Theme.isSmall ? 64 : 76) + helped.spacing
            model: choice.gains.slice(0, Math.max(0, Math.floor((room + helped.spacing) / each)))     // the best first
            Column {
                id: rider
                required property bonusGain modelData
                width: Theme.isSmall ? 64 : 76
                spacing: Theme.isSmall ? 2 : 8

                Portrait {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: Theme.isSmall ? 40 : 64
                    height: width
                    source: rider.modelData.portrait
                }
                RaceDayLevel {
                    width: parent.width
                    height: 22
                    average: rider.modelData.before
                    level: rider.modelData.after
                }
            }
        }
    }
    Row {
        id: price
        anchors { right: parent.right; rightMargin: Theme.isSmall ? 44 : 56; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 44 : 60
        spacing: 6
        Icon { visible: !choice.usable; name: "lock"; size: 20; color: Theme.dangerText }
        TokenPrice { visible: choice.tokens > 0; tokens: choice.tokens; color: choice.usable ? Theme.accent : Theme.dangerText }
    }
}
