import QtQuick
import Dossard

/// The races that a contract names as the rider's objectives.
Column {
    id: list

    required property var talk          // a ContractTalk

    Repeater {
        model: list.talk.races

        ToggleSwitch {
            required property int index
            required property var modelData

            width: list.width
            text: modelData.name
            on: modelData.isPromised
            onToggled: list.talk.CheckRaces(index + 1)
        }
    }
}
