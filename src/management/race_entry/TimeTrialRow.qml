import QtQuick
import Dossard

/// How hard a rider goes in a time trial.
ListRow {
    id: row

    required property strategyRider modelData
    signal chosen()

    spoken: modelData.firstName + " " + modelData.surname
    onClicked: chosen()

    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.modelData.portrait } }
    NameOverCondition { rider: row.modelData }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.modelData.speciality; color: Theme.quiet } }
    RaceDayLevel { average: row.modelData.average; level: row.modelData.raceDay }
    NumberText { text: row.modelData.skills[4]; color: Theme.band(text); font.pixelSize: 18 }
    Item {}
    Item {
        ChoiceRow {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            height: Math.max(42, Theme.reach)
            labels: [Words.of("txtEasy"), Words.of("txtFullEffort")]
            chosen: row.modelData.fullEffort ? 1 : 0
            onPicked: index => { if (index !== chosen) row.chosen() }
        }
    }
}
