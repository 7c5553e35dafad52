import QtQuick
import Dossard

/// Somebody will attack: the riders in his group have five seconds to answer.
Glass {
    id: call

    required property announcedAttack attack
    required property real room
    readonly property bool isNarrow: room < 300

    width: row.width + 32
    height: Theme.isSmall ? 46 : 52
    radius: height / 2
    border { width: 2; color: Theme.weak }

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 12
        Icon { anchors.verticalCenter: parent.verticalCenter; visible: !call.isNarrow; name: "local_fire_department"; size: 26; color: Theme.weak }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            GameText { anchors.left: parent.left; width: Math.min(implicitWidth, call.room - (call.isNarrow ? 112 : 150)); fits: true; text: Words.with("txtRiderAttacks", call.attack.rider); font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
            GameText { anchors.left: parent.left; text: call.attack.team + " · G" + call.attack.group; color: Theme.quiet; font.pixelSize: Theme.textSmall }
        }
        Row {
            anchors.verticalCenter: parent.verticalCenter
            spacing: 4
            Repeater {
                model: 5
                Rectangle { required property int index; width: 10; height: 20; radius: 4; color: index < call.attack.seconds ? Theme.accent : Theme.line }
            }
        }
    }
}
