import QtQuick
import Dossard

/// The ride in numbers, with the lever for the effort beside them.
Glass {
    id: computer

    required property TimeTrialController screen
    readonly property trialGauges ride: screen.ride

    width: Theme.isSmall ? 230 : 292

    Column {
        anchors { left: parent.left; right: lever.left; top: parent.top; margins: Theme.isSmall ? 10 : Theme.gap; topMargin: 8 }
        spacing: Theme.isSmall ? 2 : 8

        GameText {
            width: parent.width
            text: computer.ride.time
            fits: true
            font.pixelSize: Theme.isSmall ? 26 : 32
            font.weight: Font.Bold
        }
        Row {
            anchors.left: parent.left
            spacing: 5
            GameText {
                id: speed
                text: Words.number(computer.ride.kmh)
                color: computer.ride.isSlowed ? Theme.dangerText : Theme.text
                font.pixelSize: Theme.isSmall ? 36 : 52
                font.weight: Font.Bold
            }
            GameText { anchors.baseline: speed.baseline; text: Words.with("txtKilometresPerHour", "").trim(); color: Theme.quiet }
        }
        Fact {
            anchors.left: parent.left
            icon: computer.ride.slope < -1 ? "trending_down" : computer.ride.slope > 1 ? "trending_up" : "trending_flat"
            text: Words.percent(computer.ride.slope)
            color: Theme.text
        }
    }
    Column {
        id: legs
        anchors { left: parent.left; right: lever.left; bottom: parent.bottom; margins: Theme.isSmall ? 10 : Theme.gap; bottomMargin: 14 }
        spacing: Theme.isSmall ? 8 : 12

        GaugeRow {
            width: parent.width
            stacked: true
            text: Words.of("txtCondition")
            value: computer.ride.energy
        }
        GaugeRow {
            width: parent.width
            stacked: true
            text: Words.of("txtTiredness")
            value: computer.ride.tiredness
            color: computer.ride.isSlowed ? Theme.bad : value > 89 ? Theme.weak : Theme.good
        }
    }
    IconButton {
        anchors { left: parent.left; bottom: legs.top; bottomMargin: 4 }    // away from the thumb
        icon: "help_outline"
        spoken: Words.of("txtHelp")
        onClicked: computer.screen.OpenHelp()
    }
    EffortLever {
        id: lever
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.isSmall ? 8 : 12 }
        width: Theme.isSmall ? 74 : 84
        effort: computer.ride.effort
        threshold: computer.ride.threshold
        isRidden: computer.screen.speed > 0
        onDragged: effort => computer.screen.ChangeEffort(effort)
    }
}
