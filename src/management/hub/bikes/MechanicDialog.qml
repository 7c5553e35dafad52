import QtQuick
import Dossard

/// Which mechanic researches a part: the better he is, the sooner it is done. If none is free, leads to new ones.
GameDialog {
    id: dialog

    required property HubBikesScreen screen
    readonly property int count: screen.mechanics.length
    property int chosen: -1
    readonly property bool isLate: chosen >= 0 && chosen < count && !screen.mechanics[chosen].isInTime

    onIsOpenChanged: if (isOpen) chosen = count === 1 ? 0 : -1
    panel: screen.mechanicPanel
    icon: count ? "" : "build"
    title: Words.of(count ? "txtWhoResearches" : "txtNoFreeMechanic")
    details: Column {
        spacing: Theme.gapSmall

        Repeater {
            model: dialog.screen.mechanics

            Pressable {
                id: row
                required property int index
                required property researcher modelData
                readonly property bool isChosen: index === dialog.chosen

                width: parent.width
                height: 76
                radius: 10
                spoken: modelData.person.surname
                onClicked: dialog.chosen = index

                ChoiceGround { owner: row }
                StaffFace { anchors { left: parent.left; right: facts.left; margins: 12; verticalCenter: parent.verticalCenter } person: row.modelData.person }
                Column {
                    id: facts
                    anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                    width: 104
                    NumberText { width: parent.width; text: Words.with("txtDaysNeeded", row.modelData.days); font.pixelSize: Theme.textLarge }
                    NumberText { width: parent.width; text: Words.with("txtFact", Words.of("txtInvestigation"), row.modelData.score); fits: true; color: Theme.quiet; font.weight: Font.Normal }
                }
            }
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of(count ? "txtInvestigation" : "txtHireMechanic")
    usable: count ? chosen >= 0 && !isLate : screen.canHireMechanic
    reason: Words.of(isLate ? "txtSeasonEndsBefore" : count ? "txtChooseOne" : "txtNoFreeMechanic")
    onAccepted: count ? screen.InvestigarComponente(screen.mechanics[chosen].person.code) : screen.HireMechanic()
}
