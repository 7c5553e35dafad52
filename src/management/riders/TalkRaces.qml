import QtQuick
import Dossard

/// The races that a contract names as the rider's objectives. Some riders insist on theirs.
Column {
    id: list

    required property var talk          // a ContractTalk

    Repeater {
        model: list.talk.races

        Item {
            id: race
            required property int index
            required property var modelData

            width: list.width
            height: list.talk.canDropRaces ? toggle.implicitHeight : 30

            ToggleSwitch {
                id: toggle
                width: parent.width
                visible: list.talk.canDropRaces
                text: race.modelData.name
                on: race.modelData.isPromised
                onToggled: list.talk.CheckRaces(race.index + 1)
            }
            Fact {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                visible: !toggle.visible
                icon: "flag"
                text: race.modelData.name
                color: Theme.text
                iconColor: Theme.accent
            }
        }
    }
}
