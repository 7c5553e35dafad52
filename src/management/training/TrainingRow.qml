import QtQuick
import Dossard

/// A rider who can train, with what they do or did today.
ListRow {
    id: row

    required property riderRow rider
    required property int state         // 0 free, 1 training, 2 has to be collected, 3 trained today
    property string lock                // why nobody can be chosen now
    readonly property bool isTired: state === 3
    readonly property string doing: state ? Words.of(["txtTrainsNow", "txtCollect", "txtHasTrained"][state - 1]) : ""

    usable: !lock && state === 0
    reason: isTired ? doing : lock

    Item {
        Portrait {
            anchors.centerIn: parent
            opacity: row.isTired ? 0.45 : 1
            source: row.rider.portrait
        }
        Icon {
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4; rightMargin: -2 }
            visible: row.state >= 2
            name: "check_circle"
            size: 18
            color: Theme.good
        }
    }
    RiderName {
        surname: row.rider.surname
        firstName: row.rider.firstName
        note: row.doing
        noteColor: row.isTired ? Theme.faint : Theme.accent
        opacity: row.isTired ? 0.7 : 1
    }
    Item {
        SpecialityIcon { anchors.centerIn: parent; speciality: row.rider.speciality; opacity: row.isTired ? 0.45 : 1 }
    }
    NumberText { text: row.rider.age; color: Theme.quiet; font.weight: Font.Normal }
    NumberText { text: Math.floor(row.rider.average); color: row.isTired ? Theme.quiet : Theme.text; font.pixelSize: 18 }
    PotentialGauge { value: row.rider.average; potential: row.rider.potential; color: Theme.text; opacity: row.isTired ? 0.45 : 1 }
}
