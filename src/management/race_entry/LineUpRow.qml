import QtQuick
import Dossard

/// A rider who may ride the race. A press takes him into the line-up or out of it.
ListRow {
    id: row

    required property lineUpRider modelData
    property int stageType
    readonly property color ink: modelData.rides ? Theme.text : Theme.quiet

    spoken: modelData.firstName + " " + modelData.surname
    Accessible.role: Accessible.CheckBox
    Accessible.checked: modelData.rides

    EntryTick { on: row.modelData.rides; usable: row.usable }
    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.modelData.portrait; opacity: row.modelData.rides ? 1 : 0.6 } }
    RiderName { surname: row.modelData.surname; firstName: row.modelData.firstName }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.modelData.speciality; color: row.ink } }
    NumberText { text: row.modelData.age; color: Theme.quiet; font.weight: Font.Normal }
    NumberText { text: row.modelData.average; color: Theme.quiet; font.weight: Font.Normal }
    RaceDayLevel { average: row.modelData.average; level: row.modelData.raceDay; color: row.ink }
    NumberText { text: row.modelData.skills[row.stageType - 1] ?? ""; color: Theme.band(text); font.pixelSize: 18 }
    Gauge { value: row.modelData.condition }
    Gauge { value: row.modelData.form }
    Gauge { value: row.modelData.morale }
    Gauge { value: row.modelData.tiredness; color: Theme.band(100 - value) }
}
