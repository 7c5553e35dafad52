import QtQuick
import Dossard

/// A rider with their strength and their three aims, which are locked while they can't take orders.
SidePanelRow {
    id: row

    required property var model         // an OwnRoadRider
    required property int aimWidth
    signal aimPressed(string aim)

    Portrait {
        id: face
        anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
        width: Math.min(44, row.height - 6)
        height: width
        radius: Theme.radiusSmall
        source: row.model.portrait
    }
    Column {
        anchors { left: face.right; leftMargin: 10; right: strength.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 0 : 3

        GameText {
            width: parent.width
            text: Theme.isSmall ? row.model.name : row.model.fullName
            fits: true
            font.weight: Font.DemiBold
        }
        Row {
            anchors.left: parent.left
            spacing: Theme.gapSmall
            SymbolPicture { width: 15; folder: "UI/Roles/"; number: row.model.role; color: Theme.quiet }
            SpecialityIcon { width: 15; speciality: row.model.speciality }
        }
    }
    RiderStrength {
        id: strength
        anchors { right: aims.left; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 90 : 130
        condition: row.model.condition
        explosiveness: row.model.explosiveness
    }
    Row {
        id: aims
        anchors { right: parent.right; rightMargin: 6 }
        height: parent.height

        Repeater {
            model: ["mountain", "points", "escapes"]
            Pressable {
                id: box
                required property string modelData
                readonly property bool on: row.model[modelData]

                width: row.aimWidth
                height: parent.height
                usable: !row.model.isLocked
                reason: Words.of("txtNoOrdersNow")
                spoken: row.model.name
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
}
