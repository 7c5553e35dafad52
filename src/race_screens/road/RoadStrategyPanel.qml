import QtQuick
import Dossard

/// What each of the player's riders goes for by themselves.
SidePanel {
    id: panel

    required property var screen        // the RaceController3
    readonly property int aimWidth: 68

    title: Words.of("txtStrategy")
    bodyHeight: heads.height + 2 + list.count * 64
    onClosed: screen.CloseTeamStrat()

    Row {
        id: heads
        anchors { right: parent.right; rightMargin: 6 }
        Repeater {
            model: ["txtListMountain", "txtPoints", "txtOrderEscapes"]
            GameText {
                required property string modelData
                width: panel.aimWidth
                height: 20
                horizontalAlignment: Text.AlignHCenter
                text: Words.of(modelData)
                fits: true
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
                font.weight: Font.DemiBold
            }
        }
    }
    SidePanelList {
        id: list
        anchors { fill: parent; topMargin: heads.height + 2 }
        rows: panel.screen.riders
        delegate: RoadStrategyEntry {
            width: list.width
            height: Math.max(Theme.rowHeight, list.height / Math.max(1, list.count))
            aimWidth: panel.aimWidth
            required index
            onAimPressed: aim => {
                const operation = {mountain: "ChangeMountStrat", points: "ChangePointStrat", escapes: "ChangeEscapeStrat"}[aim]
                panel.screen[operation](model.code)
            }
        }
    }
}
