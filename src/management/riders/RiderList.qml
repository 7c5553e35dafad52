import QtQuick
import Dossard

/// Riders, one a row: the game's one list of them. The model is made of `RiderRow`s; what is 0 isn't known. Screens
/// differ in what it `shows` between face and average (tick, plan, club, morale, condition, form, seasons, salary)
/// and after it (limit, which is the potential as a number, and scouted), and in the `action` at the end of a row,
/// whose `rider` is the row. It is sorted by a `RiderSort`.
SortableList {
    id: list

    property var shows: []
    property bool canSort: true
    property bool showsStatus: true
    property bool locksAway: false      // who is away can't be ticked
    property bool showsFaces: true
    property bool showsPotential: true
    property bool marksNew: true        // who has just signed, beside the seasons of his contract
    property Component action
    property real actionWidth: Theme.touch

    function has(column) { return shows.includes(column) }
    function order(key) { return canSort ? key : undefined }

    columns: [
        ListColumn { isShown: list.has("tick"); width: 28 },
        ListColumn { isShown: list.showsFaces; width: 44 },
        ListColumn { width: 24 },
        ListColumn { key: list.order(RiderSort.Surname); title: Words.of("txtRider"); least: 150 },
        ListColumn { key: list.order(RiderSort.Age); title: Words.of("txtAge"); width: 48; least: 40; isNumber: true },
        ListColumn { width: 4; least: 0 },
        ListColumn { key: list.order(RiderSort.Speciality); title: Words.of("txtSpeciality"); width: 150; least: 24 },
        ListColumn { isShown: list.has("club"); key: list.order(RiderSort.Club); title: Words.of("txtTeam"); width: 52 },
        ListColumn { isShown: list.has("morale"); key: list.order(RiderSort.Morale); title: Words.of("txtMorale"); width: 116; least: 80 },
        ListColumn { isShown: list.has("condition"); key: list.order(RiderSort.Condition); title: Words.of("txtCondition"); width: 116; least: 80 },
        ListColumn { isShown: list.has("form"); key: list.order(RiderSort.Form); title: Words.of("txtForm"); width: 116; least: 80 },
        ListColumn { isShown: list.has("plan"); key: list.order(RiderSort.Form); title: Words.of("txtSeasonForm"); width: 180; least: 120; stays: true },
        ListColumn { isShown: list.has("seasons"); key: list.order(RiderSort.Seasons); title: Words.of("txtSeasons"); width: list.marksNew ? 130 : 74; least: list.marksNew ? 100 : 74; isNumber: true },
        ListColumn { isShown: list.has("salary"); key: list.order(RiderSort.Salary); title: Words.of("txtSalary"); width: 100; least: 70; isNumber: true },
        ListColumn { key: list.order(RiderSort.Average); title: Words.of("txtAverage"); width: 84; least: 64; isNumber: true; stays: !list.has("plan") },
        ListColumn { isShown: list.has("limit"); title: Words.of("txtPotential"); width: 84; least: 64; isNumber: true },
        ListColumn { isShown: list.showsPotential; key: list.order(RiderSort.Potential); title: Words.of("txtPotential"); width: 150; least: 72 },
        ListColumn { isShown: list.has("scouted"); width: 20 },
        ListColumn { isShown: list.action; width: list.actionWidth; stays: true },
        ListColumn { width: 4; least: 0 }
    ]
    delegate: ListRow {
        id: row

        required property riderRow modelData

        isChosen: row.modelData.isTicked || index === list.chosen

        RowCell {
            isShown: list.has("tick")

            Icon {
                name: list.locksAway && row.modelData.status > 0 ? "lock" : row.modelData.isTicked ? "check_box" : "check_box_outline_blank"
                verticalAlignment: Text.AlignVCenter
                color: row.modelData.isTicked ? Theme.accent : Theme.edge
            }
        }
        RowCell { isShown: list.showsFaces; RiderFaceCell { source: row.modelData.portrait; status: list.showsStatus ? row.modelData.status : -1 } }
        Item { Flag { anchors.verticalCenter: parent.verticalCenter; country: row.modelData.country } }     // painted once, in its own size
        RiderName { surname: row.modelData.surname; firstName: row.modelData.firstName }
        NumberText { text: row.modelData.age || "?"; color: Theme.quiet; font.weight: Font.Normal }
        Item {}
        SpecialityCell { speciality: row.modelData.speciality }
        RowCell { isShown: list.has("club"); GameText { text: row.modelData.club; color: Theme.quiet } }
        RowCell { isShown: list.has("morale"); Gauge { value: row.modelData.morale } }
        RowCell { isShown: list.has("condition"); Gauge { value: row.modelData.condition } }
        RowCell { isShown: list.has("form"); Gauge { value: row.modelData.form } }
        RowCell { isShown: list.has("plan"); PlanStrip { plan: row.modelData.plan } }
        RowCell { isShown: list.has("seasons"); SeasonsCell { seasons: row.modelData.seasons; isNew: row.modelData.isNew } }
        RowCell { isShown: list.has("salary"); NumberText { text: row.modelData.salary } }
        NumberText { text: Math.floor(row.modelData.average) || "?"; color: row.modelData.average ? Theme.text : Theme.quiet; font.pixelSize: 18 }
        RowCell { isShown: list.has("limit"); NumberText { text: Math.floor(row.modelData.potential) || "?"; color: row.modelData.potential ? Theme.text : Theme.quiet; font.pixelSize: 18 } }
        RowCell { isShown: list.showsPotential; PotentialGauge { value: row.modelData.average; potential: row.modelData.potential; color: Theme.text } }
        RowCell { isShown: list.has("scouted"); Icon { name: row.modelData.scouted ? "visibility" : ""; size: 18; verticalAlignment: Text.AlignVCenter; color: Theme.quiet } }
        RowCell { isShown: list.action; cell: list.action; onLoaded: item.rider = Qt.binding(() => row.modelData) }
        Item {}
    }
}
