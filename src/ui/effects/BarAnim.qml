import QtQuick
import Dossard

/// Goes from one value to the other in a second, and begins anew: for work of which nobody knows how long it
/// takes.
NumberAnimation {
    id: light

    property alias initialValue: light.from
    property alias maxValue: light.to

    from: 0
    to: 1
    duration: 1000
    loops: Animation.Infinite
}
