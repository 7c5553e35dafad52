import QtQuick
import Dossard

/// What a trainer, a mechanic or a scout knows best, and how well: five steps.
Item {
    id: item

    required property var person        // a StaffPerson; the others have no speciality
    property bool isLit: false          // it is what is needed now: its sign pulses
    property color signColor: Theme.accent
    readonly property int speciality: person.speciality
    readonly property string text: !speciality ? ""
                                 : person.kind === 1 ? Words.of(["txtMidMountain", "txtHighMountain", "txtPaves", "txtLlano", "txtContra"][speciality - 1])
                                 : person.kind === 2 ? Words.of(["txtInvestigation", "txtMechanics"][speciality - 1])
                                 : rider.title

    implicitHeight: 32
    visible: speciality > 0

    AnswerLerp on signColor { running: item.isLit && item.visible; colorA: Theme.accent; colorB: Theme.text; onStopped: item.signColor = Theme.accent }
    Item {
        id: sign
        anchors.left: parent.left
        width: 20
        height: 20
        StageTypeIcon { visible: item.person.kind === 1; type: item.person.kind === 1 ? item.speciality : 1; width: 20; color: item.signColor }
        Icon { visible: item.person.kind === 2; name: item.speciality === 1 ? "lightbulb_outline" : "build"; size: 20; color: Theme.accent }
        SpecialityIcon { id: rider; visible: item.person.kind === 4; speciality: item.person.kind === 4 ? item.speciality : 0 }
    }
    TightText {
        anchors { left: sign.right; leftMargin: Theme.isSmall ? 6 : 8; right: parent.right; verticalCenter: sign.verticalCenter }
        text: item.text
        color: item.isLit ? Theme.text : Theme.quiet
    }
    GradeSteps {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        grade: item.person.degree
        highest: 5
    }
}
