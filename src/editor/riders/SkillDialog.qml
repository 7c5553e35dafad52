import QtQuick
import Dossard

/// An ability on two sliders: what it is now, and how far it can grow. Neither passes the other: it takes it along.
GameDialog {
    id: dialog

    required property RiderEditor rider

    panel: rider.popUpEditAtrib
    title: rider.editedSkill ? Words.of(rider.editedSkill) : ""
    accept: Words.of("txtOk")
    onAccepted: rider.CloseEditAtribute()

    component Level: Item {
        id: level
        property string text
        property color color: Theme.text
        property SliderValue control
        width: parent.width
        height: 76

        GameText { anchors { left: parent.left; bottom: slider.top } height: 32; text: level.text; color: Theme.quiet; font.pixelSize: Theme.textLarge }
        NumberText { anchors { right: parent.right; bottom: slider.top } height: 32; text: level.control.value; color: level.color; font.pixelSize: 28; font.weight: Font.Bold }
        ValueSlider {
            id: slider
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            control: level.control
            spoken: level.text
        }
    }
    details: Column {
        spacing: Theme.gapSmall
        PotentialGauge { x: 12; width: parent.width - 2 * x; thickness: 12; value: dialog.rider.atribSlider.value; potential: dialog.rider.potSlider.value }
        Level {
            text: Words.of("txtSkillNow")
            control: dialog.rider.atribSlider
            color: Theme.band(control.value)
        }
        Level {
            text: Words.of("txtPotential")
            control: dialog.rider.potSlider
        }
    }
}
