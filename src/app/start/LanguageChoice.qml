import QtQuick
import Dossard

/// All languages, each by its own name. The `proposed` one is marked, and Enter takes it. With `isSetting`
/// it is the one in use.
Card {
    id: choice

    property var languages: []
    property int proposed: 0
    property int columns: 6
    property bool isSetting: false
    signal picked(int index)

    implicitHeight: column.implicitHeight + 2 * padding
    padding: Theme.gapLarge

    CardStack {
        id: column
        spacing: Theme.isSmall ? 10 : 20

        Row {
            anchors.left: parent.left
            spacing: 12

            Icon { name: "translate"; size: 30; color: Theme.accent }
            GameText {
                anchors.verticalCenter: parent.verticalCenter
                text: Words.of(choice.isSetting ? "txtIdioma" : "txtChooseLanguage")
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
        }
        Grid {
            anchors.left: parent.left
            columns: Math.min(choice.columns, Math.floor(width / 125))
            width: parent.width
            spacing: Math.max(Theme.apart, Theme.isSmall ? 8 : 12)

            Repeater {
                model: choice.languages

                ActionButton {
                    required property string modelData
                    required property int index

                    width: (parent.width - (parent.columns - 1) * parent.spacing) / parent.columns
                    height: choice.isSetting ? 48 : 56
                    icon: choice.isSetting && index === choice.proposed ? "check" : ""
                    text: modelData
                    kind: index === choice.proposed ? ActionButton.Next : ActionButton.Plain
                    focus: index === choice.proposed
                    onClicked: choice.picked(index)
                }
            }
        }
    }
}
