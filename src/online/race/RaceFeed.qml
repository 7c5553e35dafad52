import QtQuick
import Dossard

/// What has happened since the start, the newest first.
SidePanel {
    id: panel

    required property RaceClient screen

    title: Words.of("txtFeed")
    bodyHeight: Math.max(60, table.count * 46)
    onClosed: screen.CloseSide()

    SidePanelList {
        id: table
        anchors.fill: parent
        rows: panel.screen.messages
        delegate: SidePanelRow {
            id: line
            required property onlineNews modelData
            required index
            width: table.width
            height: 46
            isOwn: modelData.isOwn

            Item {
                id: sign
                anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
                width: 28
                height: 24
                Icon { anchors.centerIn: parent; visible: name; name: line.modelData.icon; size: 22; color: Theme.weak }
                RoadPointSign { anchors.centerIn: parent; visible: icon >= 0; icon: line.modelData.sign }
            }
            Column {
                anchors { left: sign.right; leftMargin: 8; right: where.left; rightMargin: 6; verticalCenter: parent.verticalCenter }
                GameText {
                    width: parent.width
                    text: line.modelData.gain ? line.modelData.rider + " · " + Words.with("txtPointsNumber", "+" + line.modelData.gain)
                                          : line.modelData.word ? Words.with(line.modelData.word, line.modelData.rider) : line.modelData.rider
                    fits: true
                    color: line.modelData.isOwn ? Theme.good : Theme.text
                    font.weight: Font.DemiBold
                }
                GameText { width: parent.width; text: line.modelData.team; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            Column {
                id: where
                anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                NumberText { anchors.right: parent.right; text: Words.kilometres(line.modelData.km, 1); font.pixelSize: Theme.textSmall }
                NumberText { anchors.right: parent.right; text: "G" + line.modelData.group; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
        }
    }
    GameText {
        anchors { fill: parent; margins: 8 }
        visible: !table.count
        text: Words.of("txtEmptyList")
        color: Theme.quiet
    }
}
