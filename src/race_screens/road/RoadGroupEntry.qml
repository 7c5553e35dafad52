import QtQuick
import Dossard

/// A group on the road. The player's riders in it are the yellow dots.
Pressable {
    id: row

    required property roadGroupFacts modelData
    property bool isFollowed: false

    height: Theme.rowHeight
    spoken: "G" + modelData.number

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.isFollowed ? Qt.alpha(Theme.chosen, 0.55) : row.hovered ? Qt.alpha(Theme.raised, 0.8) : "transparent"
    }
    Rectangle {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: row.isFollowed
        width: 3
        height: parent.height - 16
        radius: 1.5
        color: Theme.accent
    }
    GameText {
        id: number
        anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
        width: 28
        text: "G" + row.modelData.number
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.Bold
    }
    Column {
        anchors { left: number.right; leftMargin: 8; right: gap.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 0 : 2

        Row {
            anchors.left: parent.left
            spacing: 4
            Icon { anchors.verticalCenter: parent.verticalCenter; name: "directions_bike"; size: 15; color: Theme.quiet }
            GameText { text: row.modelData.riders; font.weight: Font.DemiBold }
            Row {
                anchors.verticalCenter: parent.verticalCenter
                leftPadding: 3
                rightPadding: 3
                spacing: 2
                Repeater {
                    model: row.modelData.own
                    Rectangle { width: Theme.isSmall ? 4 : 5; height: width; radius: width / 2; color: Theme.accent }
                }
            }
        }
        GameText {
            width: parent.width
            text: row.modelData.isIn ? Words.of("txtDeedFinished")
                                 : Words.kilometres(row.modelData.km, 1) + " · " + row.modelData.slope
            fits: true
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
    Column {
        id: gap
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        spacing: 1

        NumberText {
            anchors.right: parent.right
            visible: text
            text: row.modelData.gap
            font.weight: Font.Bold
        }
        JerseyMarks {
            anchors.right: parent.right
            visible: row.modelData.jerseys.length > 0
            jerseys: row.modelData.jerseys
            size: Theme.isSmall ? 16 : 18
            room: 4 * size
        }
    }
}
