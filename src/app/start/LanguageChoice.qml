import QtQuick
import Dossard

/// All languages, each by its own name. The `proposed` one is marked, and Enter takes it.
Card {
    id: choice

    property var languages: []
    property int proposed: 0
    signal picked(int index)

    width: 1080
    height: column.height + 2 * padding
    padding: 28

    Column {
        id: column
        anchors { left: parent.left; right: parent.right }
        spacing: 20

        Row {
            anchors.left: parent.left
            spacing: 12

            Icon { name: "translate"; size: 30; color: Theme.accent }
            GameText {
                anchors.verticalCenter: parent.verticalCenter
                text: Words.of("txtChooseLanguage")
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
        }
        Grid {
            anchors.left: parent.left
            columns: 6
            spacing: 12

            Repeater {
                model: choice.languages

                ActionButton {
                    required property string modelData
                    required property int index

                    width: (column.width - 5 * 12) / 6
                    height: 56
                    text: modelData
                    kind: index === choice.proposed ? ActionButton.Next : ActionButton.Plain
                    focus: index === choice.proposed
                    onClicked: choice.picked(index)
                }
            }
        }
    }
}
