import QtQuick
import Dossard

/// A mountain road at dusk, with riders who cross it: behind the title and its menus. `veil`, from 0 to 1,
/// darkens the landscape for what lies over it.
Item {
    id: backdrop

    property real veil: 0
    property rect frame: Theme.screen   // what it fills: the screen to its edges, or a card

    readonly property real unit: view.height / 720
    // Of the pictures: pixels for a unit, and units across. They come in few sizes, so that a window that is
    // being resized doesn't have them painted anew.
    readonly property var grain: {
        if (view.width <= 0 || view.height <= 0)
            return null
        const needed = unit * Theme.pixels
        return {
            pixels: [1, 1.5, 2, 3].find(step => step >= needed) ?? 4,
            span: Math.ceil((view.width / unit + 80) / 240) * 240
        }
    }

    // How far the evening is, from the last sun to the first stars and back.
    readonly property real night: inSteps(0.5 - 0.5 * Math.cos(scenery.seconds / 150 * 2 * Math.PI))
    // The view drifts to and fro; what is near moves more.
    readonly property real drift: scenery.isPaintedByHand ? 0 : Math.sin(scenery.seconds / 120 * 2 * Math.PI)

    // The first picture comes sooner without what isn't in it yet.
    readonly property bool wasSeen: scenery.seconds > 0.5

    // Each change repaints the landscape, which takes time without a graphics chip.
    function inSteps(share) { return scenery.isPaintedByHand ? Math.round(share * 25) / 25 : share }

    component Layer: Image {
        property string name
        property int from           // heights between which there is something to see
        property int to: 720
        property real units: backdrop.grain.span
        property real depth         // how far the layer drifts
        property bool isLate        // not in the first picture
        readonly property bool isMissing: !isLate && status !== Image.Ready
        readonly property string layerPath: [name, from, to].join("/")

        x: (backdrop.drift * depth - 40) * backdrop.unit
        y: from * backdrop.unit
        width: units * backdrop.unit
        height: (to - from) * backdrop.unit
        sourceSize: Qt.size(units * backdrop.grain.pixels, (to - from) * backdrop.grain.pixels)
        source: isLate && !backdrop.wasSeen ? "" : "image://assets/Title/" + layerPath
        asynchronous: !scenery.isPainted(layerPath, sourceSize)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Item {
        id: view
        x: backdrop.frame.x
        y: backdrop.frame.y
        width: backdrop.frame.width
        height: backdrop.frame.height
        clip: true

        Loader {
            anchors.fill: parent
            active: backdrop.grain
            sourceComponent: landscape
        }
        TitleScenery {
            id: scenery
            x: (backdrop.drift * 30 - 40) * backdrop.unit
            width: parent.width
            height: parent.height
            opacity: 1 - 2.5 * backdrop.veil
            sharpness: backdrop.grain?.pixels ?? 0
        }
        Loader {
            anchors.fill: parent
            active: backdrop.grain
            sourceComponent: trees
        }
    }

    Component {
        id: landscape
        Item {
            id: land
            readonly property bool isThere: !Array.from(children).some(layer => layer.isMissing)

            opacity: isThere ? 1 : 0
            // At other ratios it comes out black.
            layer.enabled: backdrop.wasSeen && scenery.isPaintedByHand && Screen.devicePixelRatio === 1
            Behavior on opacity {
                enabled: !scenery.isPaintedByHand
                NumberAnimation { duration: Theme.panel }
            }

            Layer { name: "sky"; to: 510 }
            Layer { name: "stars"; to: 340; isLate: true; opacity: backdrop.night }
            Layer { name: "peaks"; from: 220; to: 510; depth: 5 }
            Layer { name: "ridge"; from: 370; to: 580; depth: 10 }
            Layer { name: "hills"; from: 460; to: 700; depth: 18 }
            Layer { name: "lights"; from: 570; to: 620; isLate: true; depth: 18; opacity: Math.min(1, backdrop.night * 1.6) }
            Layer {
                // The spectators come to the road a moment after the scene has opened.
                name: "crowd"
                from: 530
                to: 660
                depth: 30
                isLate: true
                opacity: backdrop.wasSeen ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.panel } }
            }
            Layer { name: "road"; from: 580; depth: 30 }
            Rectangle {
                anchors.fill: parent
                color: Theme.groundBottom
                opacity: 1 - (1 - 0.35 * backdrop.night) * (1 - backdrop.veil)
            }
        }
    }
    Component {
        id: trees
        Item {
            Layer { name: "trees"; from: 400; units: 200; depth: 38 }
            Layer {
                name: "trees"
                from: 400
                units: 200
                x: view.width - width + (60 + backdrop.drift * 38) * backdrop.unit
                mirror: true
            }
        }
    }
}
