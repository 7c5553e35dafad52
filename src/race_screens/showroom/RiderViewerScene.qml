import QtQuick
import QtQuick3D
import Dossard

/// Riders who circle through the hall.
HallScene {
    id: root

    readonly property var riders: scene.riders

    radius: 60
    wallHeight: 15
    pairs: 11

    Repeater3D {
        model: root.scene.count
        HallRider {
            required property int index
            readonly property var rider: root.riders[index]

            hall: root
            position: rider.at
            eulerRotation.y: rider.turn
            pedals: rider.pedals
            isSprinting: rider.isSprinting
        }
    }
}
