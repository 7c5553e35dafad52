import QtQuick
import Dossard

/// How hard a rider goes in a time trial.
ListRow {
    id: row

    required property var model
    signal chosen()

    spoken: model.firstName + " " + model.surname
    onClicked: chosen()

    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.model.portrait } }
    NameOverCondition { rider: row.model }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.model.speciality; color: Theme.quiet } }
    RaceDayLevel { average: row.model.average; level: row.model.raceDay }
    NumberText { text: row.model.skills[4]; color: Theme.band(text); font.pixelSize: 18 }
    Item {}
    Item {
        ChoiceRow {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: Math.max(42, Theme.reach)
            labels: [Words.of("txtEasy"), Words.of("txtFullEffort")]
            chosen: row.model.fullEffort ? 1 : 0
            onPicked: index => { if (index !== chosen) row.chosen() }
        }
    }
}
