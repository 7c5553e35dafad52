import QtQuick
import Dossard

/// What a training camp did, rider by rider and skill by skill.
PanelView {
    id: view

    required property CampResultScreen screen

    function skill(index) { return screen.skills[index] ? Words.of(screen.skills[index]) : "" }

    panel: screen.campResultTween

    ClubPanelCard {
        title: Words.of("txtCampResult")
        wanted: 1160
        onClosed: view.dismiss()

        SortableList {
            id: list
            readonly property real otherColumns: 330
            readonly property real cellWidth: Math.min(Theme.isSmall ? 196 : 236, (width - otherColumns) / 3)

            anchors.fill: parent
            implicitHeight: 36 + count * Theme.rowHeight
            rows: view.screen.riders
            columns: [
                ListColumn { width: 44 },
                ListColumn { title: Words.of("txtRider"); least: 130 },
                ListColumn { width: 20 },
                ListColumn { title: Words.of("txtAge"); width: 40; isNumber: true },
                ListColumn { title: view.skill(0); width: list.cellWidth },
                ListColumn { title: view.skill(1); width: list.cellWidth },
                ListColumn { title: view.skill(2); width: list.cellWidth }
            ]
            delegate: ListRow {
                id: row
                required property riderRow rider
                required property var skills    // TrainedSkills

                usable: false       // there is nothing behind it

                Item { Portrait { anchors.centerIn: parent; source: row.rider.portrait } }
                RiderName { surname: row.rider.surname; firstName: row.rider.firstName }
                Item { SpecialityIcon { anchors.centerIn: parent; visible: speciality > 0; speciality: row.rider.speciality } }
                NumberText { text: row.rider.age || ""; color: Theme.quiet; font.weight: Font.Normal }
                CampGainCell { skill: row.skills[0] }
                CampGainCell { skill: row.skills[1] }
                CampGainCell { skill: row.skills[2] }
            }
        }
    }
}
