import QtQuick
import Dossard

/// A mountain road at dusk, with riders who cross it: behind the title and its menus. `veil`, from 0 to 1,
/// darkens the landscape for what lies over it.
Item {
    id: backdrop

    property real veil: 0

    // How far the evening is, from the last sun to the first stars and back.
    readonly property real night: inSteps(0.5 - 0.5 * Math.cos(scenery.seconds / 150 * 2 * Math.PI))
    // The view drifts to and fro; what is near moves more.
    readonly property real drift: scenery.isPaintedByHand ? 0 : Math.sin(scenery.seconds / 120 * 2 * Math.PI)
    readonly property real unit: height / 720

    // Each change repaints the landscape, which takes time without a graphics chip.
    function inSteps(share) { return scenery.isPaintedByHand ? Math.round(share * 25) / 25 : share }

    component Layer: Picture {
        property string name
        property int from           // heights between which there is something to see
        property int to: 720
        property real depth         // how far the layer drifts

        x: backdrop.drift * depth - 40
        y: from * backdrop.unit
        width: backdrop.width + 80
        height: (to - from) * backdrop.unit
        path: backdrop.height > 0 ? ["Title", name, from, to].join("/") : ""
    }

    clip: true
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Item {
        anchors.fill: parent
        layer.enabled: scenery.isPaintedByHand

        Layer { name: "sky"; to: 510 }
        Layer { name: "stars"; to: 340; opacity: backdrop.night }
        Layer { name: "peaks"; from: 220; to: 510; depth: 5 }
        Layer { name: "ridge"; from: 370; to: 580; depth: 10 }
        Layer { name: "hills"; from: 460; to: 700; depth: 18 }
        Layer { name: "lights"; from: 570; to: 620; depth: 18; opacity: Math.min(1, backdrop.night * 1.6) }
        Layer { id: road; name: "road"; from: 580; depth: 30 }
        Rectangle {
            anchors.fill: parent
            color: Theme.groundBottom
            opacity: 1 - (1 - 0.35 * backdrop.night) * (1 - backdrop.veil)
        }
    }
    TitleScenery {
        id: scenery
        x: road.x
        width: road.width
        height: parent.height
    }
    Layer { name: "trees"; from: 400; depth: 38; width: 200 * backdrop.unit }
    Layer {
        name: "trees"
        from: 400
        width: 200 * backdrop.unit
        x: backdrop.width - width + 60 + backdrop.drift * 38
        mirror: true
    }
}
