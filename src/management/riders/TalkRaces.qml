import QtQuick
import Dossard

/// The races that a contract names as the rider's objectives. Some riders insist on theirs.
Column {
    id: list

    required property ContractTalk talk

    spacing: talk.canDropRaces ? Theme.apart : 0

    Repeater {
        model: list.talk.races.length       // and not the races: a switch that is used stays

        Item {
            id: race
            required property int index
            readonly property promisedRace promise: list.talk.races[index]

            width: list.width
            height: list.talk.canDropRaces ? toggle.implicitHeight : 30

            ToggleSwitch {
                id: toggle
                width: parent.width
                visible: list.talk.canDropRaces
                text: race.promise.name
                on: race.promise.isPromised
                onToggled: list.talk.CheckRaces(race.index + 1)
            }
            Fact {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                visible: !toggle.visible
                icon: "flag"
                text: race.promise.name
                color: Theme.text
                iconColor: Theme.accent
            }
        }
    }
}
