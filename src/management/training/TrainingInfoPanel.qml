import QtQuick
import Dossard

/// How training works.
PanelView {
    id: view

    ClubPanelCard {
        title: Words.of("txtHowTrainingWorks")
        wanted: 600
        onClosed: view.dismiss()

        CardStack {
            Repeater {
                model: ["timer", "done_all", "engineering", "signal_cellular_alt", "trending_up"]

                Item {
                    id: line
                    required property int index
                    required property string modelData
                    width: parent.width
                    height: Math.max(sign.height, rule.height)

                    Icon { id: sign; anchors { left: parent.left; verticalCenter: parent.verticalCenter } name: line.modelData; size: 28; color: Theme.quiet }
                    GameText {
                        id: rule
                        anchors { left: sign.right; right: parent.right; leftMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                        text: Words.of("txtTrainingRule" + (line.index + 1))
                        wrapMode: Text.Wrap
                        font.pixelSize: Theme.textLarge
                        lineHeight: 1.15
                    }
                }
            }
        }
    }
}
