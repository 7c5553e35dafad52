import QtQuick
import Dossard

/// Who can train, and who did so today.
Card {
    id: card

    required property TrainingScreen screen
    property string lock                // why nobody can be chosen now

    padding: 4

    Item {
        id: today
        anchors { left: parent.left; right: parent.right; leftMargin: 12; rightMargin: 12 }
        height: 40

        SectionTitle {
            anchors { left: parent.left; right: bar.left; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
            text: Words.of("txtTrainedToday")
        }
        Gauge {
            id: bar
            anchors { right: count.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
            width: 96
            value: 100 * card.screen.trainedToday / card.screen.trainedAtMost
            color: Theme.accent
        }
        NumberText {
            id: count
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            text: card.screen.trainedToday + "/" + card.screen.trainedAtMost
            font.pixelSize: Theme.textLarge
        }
    }
    SortableList {
        anchors { left: parent.left; right: parent.right; top: today.bottom; bottom: parent.bottom }
        rows: card.screen.riders
        chosen: card.screen.chosen
        onPicked: index => card.screen.SwitchRiderToTrain(index)
        empty: card.screen.hasNoYouths ? nobody : allAway
        columns: [
            ListColumn { width: 44 },
            ListColumn { title: Words.of("txtRider"); least: 130 },
            ListColumn { width: 20 },
            ListColumn { title: Words.of("txtAge"); width: 40; isNumber: true },
            ListColumn { title: Words.of("txtAverage"); width: 64; isNumber: true },
            ListColumn { title: Words.of("txtPotential"); width: 84; least: 56 }
        ]
        delegate: TrainingRow { lock: card.lock }
    }
    Component {
        id: nobody
        NoYouths { manager: card.screen.manager }
    }
    Component {
        id: allAway
        EmptyState {
            icon: "airline_seat_flat"
            title: Words.of("txtNobodyToTrain")
            text: Words.of("txtNobodyToTrainText")
        }
    }
}
