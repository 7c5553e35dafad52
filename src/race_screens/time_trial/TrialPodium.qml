import QtQuick
import Dossard

/// The times to beat. While one of the player's riders is on the road, he is compared with each of them where he is
/// now; afterwards, his own stands below them.
Glass {
    id: podium

    required property var places        // TrialMarks
    readonly property bool isEmpty: list.count === 0

    height: rows.height + 8

    Column {
        id: rows
        x: 4
        y: 4
        width: parent.width - 8

        Repeater {
            id: list
            model: podium.places
            Item {
                id: row
                required property trialMark modelData
                width: rows.width
                height: Theme.isSmall ? 38 : 46

                Rectangle {
                    anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
                    width: 24
                    height: 24
                    radius: 12
                    color: ["#e8b923", "#b9c3d3", "#c98a4b"][row.modelData.place - 1] ?? Theme.raised     // gold, silver, bronze
                    TightText {
                        anchors.centerIn: parent
                        width: Math.min(implicitWidth, 20)
                        text: row.modelData.place
                        color: row.modelData.place > 3 ? Theme.text : Theme.accentInk
                        font.pixelSize: 13
                        font.weight: Font.Bold
                    }
                }
                Column {
                    anchors { left: parent.left; leftMargin: 38; right: times.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                    TightText { narrowsFirst: true; width: parent.width; text: row.modelData.name; color: row.modelData.isOwn ? Theme.good : Theme.text; font.weight: Font.DemiBold }
                    TightText { narrowsFirst: true; width: parent.width; text: row.modelData.team; color: Theme.quiet; font.pixelSize: Theme.textSmall }
                }
                Column {
                    id: times
                    anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    width: Theme.isSmall ? 64 : 72
                    NumberText { width: parent.width; text: row.modelData.time; fits: true }
                    NumberText {
                        width: parent.width
                        visible: text
                        text: row.modelData.gapText
                        color: row.modelData.gap > 0 ? Theme.dangerText : Theme.good
                        font.weight: Font.Bold
                    }
                }
            }
        }
    }
}
