import QtQuick
import Dossard

/// A skill and its potential in whole points, over how near the next one is.
Item {
    id: points

    required property trainedSkill skill

    implicitWidth: 48
    implicitHeight: 24

    NumberText { width: parent.width; height: 20; text: points.skill.points }
    Rectangle {
        anchors { right: parent.right; bottom: parent.bottom }
        width: 42
        height: 3
        radius: 1.5
        color: Theme.well

        Rectangle {
            anchors.left: parent.left
            width: parent.width * (points.skill.value % 1)
            height: parent.height
            radius: 1.5
            color: Theme.quiet
        }
    }
}
