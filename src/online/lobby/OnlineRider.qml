import QtQuick
import Dossard

/// A rider to choose for an online race.
Pressable {
    id: card

    required property onlineRiderRow rider
    property int stageType              // what he is good for is shown for this kind of stage

    height: Math.max(Theme.isSmall ? 50 : 58, Theme.reach)
    radius: 10
    spoken: rider.name
    reason: Words.of("txtLineUpFull")
    Accessible.role: Accessible.CheckBox
    Accessible.checked: rider.isChosen

    Rectangle {
        anchors.fill: parent
        radius: card.radius
        color: card.rider.isChosen ? Theme.own : card.hovered ? Theme.hover : Theme.well
        border { width: card.rider.isChosen ? 2 : 1; color: card.rider.isChosen ? Theme.good : Theme.line }
    }
    Portrait {
        id: face
        anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
        width: parent.height - 12
        height: width
        source: card.rider.picture
    }
    Column {
        anchors { left: face.right; leftMargin: 8; right: skill.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        spacing: 2

        GameText { width: parent.width; text: card.rider.name; fits: true; font.weight: Font.DemiBold }
        Row {
            anchors.left: parent.left
            spacing: 6

            Flag { width: 20; country: card.rider.country }
            SpecialityIcon { width: 16; speciality: card.rider.speciality }
            GameText { visible: card.stageType; text: card.rider.average; color: Theme.quiet; font.pixelSize: 13 }
        }
    }
    NumberText {
        id: skill
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        text: card.rider.skills[card.stageType - 1] ?? card.rider.average
        color: card.stageType ? Theme.band(text) : Theme.text
        font { pixelSize: Theme.textTitle; weight: Font.Bold }
    }
}
