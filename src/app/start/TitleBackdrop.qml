import QtQuick
import Dossard

/// A mountain road at dusk, with riders who cross it: behind the title and its menus. `veil`, from 0 to 1,
/// darkens it for what lies over it.
Item {
    id: backdrop

    property real veil: 0

    // How far the evening is, from the last sun to the first stars and back.
    readonly property real night: Math.round(100 * (0.5 - 0.5 * Math.cos(scenery.seconds / 150 * 2 * Math.PI))) / 100
    // The view drifts to and fro; what is near moves more. Without a graphics chip only in whole pixels,
    // since each move there repaints the screen.
    readonly property real drift: Math.sin(scenery.seconds / 120 * 2 * Math.PI)
    readonly property bool isCoarse: GraphicsInfo.api === GraphicsInfo.Software
    readonly property real margin: 40

    component Layer: Picture {
        property string name
        property real depth         // units that the layer drifts
        readonly property real shift: backdrop.drift * depth

        x: -backdrop.margin + (backdrop.isCoarse ? Math.round(shift * Theme.pixels) / Theme.pixels : shift)
        width: backdrop.width + 2 * backdrop.margin
        height: backdrop.height
        path: "Title/" + name
    }

    clip: true
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Layer { name: "sky" }
    Layer { name: "stars"; opacity: backdrop.night }
    Layer { name: "peaks"; depth: 5 }
    Layer { name: "ridge"; depth: 10 }
    Layer { name: "hills"; depth: 18 }
    Layer { name: "lights"; depth: 18; opacity: Math.min(1, backdrop.night * 1.6) }
    Layer {
        name: "road"
        depth: 30

        TitleScenery {
            id: scenery
            anchors.fill: parent
        }
    }
    Layer { name: "trees"; depth: 38 }

    Rectangle {
        anchors.fill: parent
        color: Theme.groundBottom
        opacity: 1 - (1 - 0.45 * backdrop.night) * (1 - backdrop.veil)
    }
}
