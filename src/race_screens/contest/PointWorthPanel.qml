import QtQuick
import Dossard

/// What each of the player's riders is worth before a sprint, a climb or the finish, to plan who is spared for it.
/// The best one for each stands out.
RoadPlanPanel {
    id: panel

    columns: ["txtSprint", "txtListMountain", "txtDeedLeadsOut"]
    delegate: RoadRiderLine {
        id: row
        required index
        width: ListView.view.width
        height: panel.entryHeight

        Repeater {
            model: row.modelData.worth
            Item {
                id: figure
                required property int index
                required property real modelData
                readonly property bool isBest: row.modelData.bestAt.includes(index)

                width: panel.columnWidth
                height: row.height
                Rectangle {
                    anchors.centerIn: parent
                    visible: figure.isBest
                    width: 44
                    height: 32
                    radius: Theme.radiusSmall
                    color: "transparent"
                    border { width: 2; color: Theme.accent }
                }
                NumberText { anchors.centerIn: parent; text: Math.round(figure.modelData); color: Theme.band(figure.modelData); font.pixelSize: Theme.textLarge }
            }
        }
    }
}
