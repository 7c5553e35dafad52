import QtQuick
import Dossard

/// A rider who can train, with what they do or did today.
ListRow {
    id: row

    required property riderRow rider
    required property int state         // a TrainingScreen.State
    property string lock                // why nobody can be chosen now
    readonly property bool isTired: state === TrainingScreen.HasTrained
    readonly property string doing: state ? Words.of(["txtTrainsNow", "txtCollect", "txtHasTrained"][state - 1]) : ""

    usable: !lock && state === TrainingScreen.Free
    reason: isTired ? doing : lock

    Item {
        Portrait {
            anchors.centerIn: parent
            opacity: row.isTired ? Theme.faded : 1
            source: row.rider.portrait
        }
        Icon {
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 4; rightMargin: -2 }
            visible: row.state >= TrainingScreen.ToCollect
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
        opacity: row.isTired ? Theme.faded : 1
    }
    Item {
        SpecialityIcon { anchors.centerIn: parent; speciality: row.rider.speciality; opacity: row.isTired ? Theme.faded : 1 }
    }
    NumberText { text: row.rider.age; color: Theme.quiet; font.weight: Font.Normal }
    NumberText { text: Math.floor(row.rider.average); color: row.isTired ? Theme.quiet : Theme.text; font.pixelSize: 18 }
    PotentialGauge { value: row.rider.average; potential: row.rider.potential; color: Theme.text; opacity: row.isTired ? Theme.faded : 1 }
}
