import QtQuick
import Dossard

/// When a rider joins: at once, or with the next season. What isn't possible says why.
Row {
    id: choice

    required property HiringScreen talk

    spacing: Theme.gapSmall

    Repeater {
        model: [["txtNow", choice.talk.nowLock], ["txtProximaTemporada", choice.talk.nextLock]]

        LockedChoice {
            required property int index
            required property var modelData

            width: (choice.width - choice.spacing) / 2
            height: 48
            text: Words.of(modelData[0])
            isChosen: choice.talk.transferType === index
            reason: modelData[1] ? Words.of(modelData[1]) : ""
            onClicked: choice.talk.ChangeTransferType(index)
        }
    }
}
