import QtQuick
import Dossard

/// One of the club's two vehicles: what it does for the riders, or where it is.
EntryChoiceTile {
    id: choice

    property var vehicle

    usable: !vehicle.isAway
    reason: vehicle.place
    spoken: Words.with("txtLevelNumber", vehicle.level)
    tick.visible: false     // it stands beside the level

    VehiclePicture {
        id: picture
        anchors { left: parent.left; top: parent.top; bottom: level.top }
        width: Theme.isSmall ? 84 : 136
        opacity: choice.usable ? 1 : 0.4
    }
    Row {
        id: level
        anchors { horizontalCenter: picture.horizontalCenter; bottom: parent.bottom }
        height: Theme.isSmall ? 20 : 26
        spacing: 6

        EntryTick { height: parent.height; scale: parent.height / 26; visible: choice.isChosen; on: true }
        GameText {
            height: parent.height
            text: Words.with("txtLevelNumber", choice.vehicle.level)
            color: choice.usable ? Theme.text : Theme.faint
            font.weight: Font.DemiBold
        }
    }
    Column {
        anchors { left: picture.right; leftMargin: Theme.gap; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: choice.usable
        spacing: Theme.isSmall ? 2 : 8

        VehicleEffect { width: parent.width; text: Words.of("txtRecovery"); number: choice.vehicle.recovery + "/10"; value: choice.vehicle.recovery * 10 }
        VehicleEffect { width: parent.width; text: Words.of("txtTiredness"); number: Words.percentChange(-choice.vehicle.fatigue); value: choice.vehicle.fatigue * 4 }
        VehicleEffect { width: parent.width; text: Words.of("txtSatisfaction"); number: Words.percentChange(choice.vehicle.satisfaction); value: choice.vehicle.satisfaction * 4 }
    }
    Column {
        anchors { left: picture.right; leftMargin: Theme.gap; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: !choice.usable
        spacing: 4

        Fact { anchors.left: parent.left; icon: "lock"; text: Words.of("txtStatus1") }
        GameText { width: parent.width; text: choice.vehicle.place; wrapMode: Text.Wrap; font.weight: Font.DemiBold }
    }
}
