import QtQuick
import Dossard

/// A rider in a panel over the race, with what is left in their legs. What the panel is about stands at the right.
SidePanelRow {
    id: row

    required property ownRoadRider modelData
    default property alias figures: right.data

    Portrait {
        id: face
        anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
        width: Math.min(44, row.height - 6)
        height: width
        radius: Theme.radiusSmall
        source: row.modelData.portrait
    }
    Column {
        anchors { left: face.right; leftMargin: 10; right: strength.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 0 : 3

        GameText {
            width: parent.width
            text: Theme.isSmall ? row.modelData.name : row.modelData.fullName
            fits: true
            font.weight: Font.DemiBold
        }
        Row {
            anchors.left: parent.left
            spacing: Theme.gapSmall
            SymbolPicture { width: 15; folder: "UI/Roles/"; number: row.modelData.role; color: Theme.quiet }
            SpecialityIcon { width: 15; speciality: row.modelData.speciality }
        }
    }
    RiderStrength {
        id: strength
        anchors { right: right.left; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 90 : 130
        condition: row.modelData.condition
        explosiveness: row.modelData.explosiveness
    }
    Row {
        id: right
        anchors { right: parent.right; rightMargin: 6 }
        height: parent.height
    }
}
