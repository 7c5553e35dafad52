import QtQuick
import Dossard

/// What each of the player's riders goes for by themselves.
RoadPlanPanel {
    id: panel

    columns: ["txtListMountain", "txtPoints", "txtOrderEscapes"]
    delegate: RoadStrategyEntry {
        width: ListView.view.width
        height: panel.entryHeight
        aimWidth: panel.columnWidth
        required index
        onAimPressed: aim => {
            const operation = {mountain: "ChangeMountStrat", points: "ChangePointStrat", escapes: "ChangeEscapeStrat"}[aim]
            panel.screen[operation](modelData.code)
        }
    }
}
