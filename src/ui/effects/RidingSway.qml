import QtQuick
import Dossard

/// A rider who leans from side to side with each turn of the pedals, for a while:
/// `RidingSway on rotation { running: bunch.visible; turn: 620 }`.
SequentialAnimation {
    id: sway

    property int turn: 620          // ms from one side to the other
    readonly property real lean: 1.6

    loops: 8
    NumberAnimation { from: 0; to: sway.lean; duration: sway.turn / 2; easing.type: Easing.OutSine }
    NumberAnimation { from: sway.lean; to: -sway.lean; duration: sway.turn; easing.type: Easing.InOutSine }
    NumberAnimation { from: -sway.lean; to: 0; duration: sway.turn / 2; easing.type: Easing.InSine }
}
