import QtQuick
import Dossard

/// A rider with their three aims, which are locked while they can't take orders.
RoadRiderLine {
    id: row

    required property int aimWidth
    signal aimPressed(string aim)

    Repeater {
        model: ["mountain", "points", "escapes"]
        Pressable {
            id: box
            required property string modelData
            readonly property bool on: row.modelData[modelData]

            width: row.aimWidth
            height: parent.height
            usable: !row.modelData.isLocked
            reason: Words.of("txtNoOrdersNow")
            spoken: row.modelData.name
            Accessible.role: Accessible.CheckBox
            Accessible.checked: on
            onClicked: row.aimPressed(modelData)

            Rectangle {
                anchors.centerIn: parent
                width: 30
                height: 30
                radius: Theme.radiusSmall
                color: !box.usable ? "transparent" : box.on ? Theme.good : Qt.alpha(Theme.well, 0.7)
                border.color: !box.usable ? Theme.line : box.on ? Theme.good : box.hovered ? Theme.text : Theme.edge
                Icon {
                    anchors.centerIn: parent
                    visible: box.on || !box.usable
                    name: box.on ? "check" : "lock"
                    size: box.on ? 22 : 15
                    color: box.usable ? Theme.accentInk : Theme.faint
                }
            }
        }
    }
}
