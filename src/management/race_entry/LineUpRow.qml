import QtQuick
import Dossard

/// A rider who may ride the race. A press takes him into the line-up or out of it.
ListRow {
    id: row

    required property var model
    property int stageType
    readonly property color ink: model.rides ? Theme.text : Theme.quiet

    spoken: model.firstName + " " + model.surname
    Accessible.role: Accessible.CheckBox
    Accessible.checked: model.rides

    EntryTick { on: row.model.rides; usable: row.usable }
    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.model.portrait; opacity: row.model.rides ? 1 : 0.6 } }
    RiderName { surname: row.model.surname; firstName: row.model.firstName }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.model.speciality; color: row.ink } }
    NumberText { text: row.model.age; color: Theme.quiet; font.weight: Font.Normal }
    NumberText { text: row.model.average; color: Theme.quiet; font.weight: Font.Normal }
    RaceDayLevel { average: row.model.average; level: row.model.raceDay; color: row.ink }
    NumberText { text: row.model.skills[row.stageType - 1] ?? ""; color: Theme.band(text); font.pixelSize: 18 }
    Gauge { value: row.model.condition }
    Gauge { value: row.model.form }
    Gauge { value: row.model.morale }
    Gauge { value: row.model.tiredness; color: Theme.band(100 - value) }
}
