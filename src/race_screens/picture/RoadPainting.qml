import QtQuick
import QtQuick.Shapes
import Dossard

/// A road that leads to far mountains, in a few colours.
Rectangle {
    id: root

    // Shapes are drawn on a sheet of 1280 × 720 that covers the item
    readonly property real zoom: Math.max(width / 1280, height / 720)

    clip: true
    gradient: Gradient {
        GradientStop { position: 0; color: "#2f6fc0" }
        GradientStop { position: 0.34; color: "#8fbfe8" }
        GradientStop { position: 0.5; color: "#e8f1f2" }
    }

    component Land: ShapePath {
        property color above
        property color below
        property real top
        property real bottom

        strokeColor: "transparent"
        fillGradient: LinearGradient {
            y1: top
            y2: bottom
            GradientStop { position: 0; color: above }
            GradientStop { position: 1; color: below }
        }
    }
    Shape {
        width: 1280
        height: 720
        x: (root.width - width * root.zoom) / 2
        y: (root.height - height * root.zoom) / 2
        scale: root.zoom
        transformOrigin: Item.TopLeft

        Land {
            top: 180; bottom: 380; above: "#7f9fbf"; below: "#d3e0e6"
            PathSvg { path: "M0 330 L60 288 96 300 150 250 182 262 268 176 306 214 330 206 392 252 430 246 520 318 570 290 640 250 690 284 742 306 800 262 880 190 916 226 948 222 1010 262 1060 256 1150 316 1210 290 1280 270 V420 H0 Z" }
        }
        Land {
            top: 176; bottom: 290; above: "#ffffff"; below: "#c6d8e6"
            PathSvg { path: "M268 176 L306 214 296 232 284 222 270 250 256 226 238 240 222 222 Z M880 190 L916 226 908 244 892 232 880 262 862 236 846 250 838 228 Z M640 250 L664 266 650 274 640 268 622 276 618 264 Z" }
        }
        Land {
            top: 320; bottom: 430; above: "#8fb0a0"; below: "#6f9c62"
            PathSvg { path: "M0 372 C180 316 340 340 520 366 S900 396 1280 326 V720 H0 Z" }
        }
        Land {
            top: 390; bottom: 720; above: "#86a94e"; below: "#4d7a31"
            PathSvg { path: "M0 430 C260 380 460 404 660 408 S1080 380 1280 402 V720 H0 Z" }
        }
        Land { // the shoulder, and the road on it
            top: 400; bottom: 720; above: "#c9bf9f"; below: "#a3957a"
            PathSvg { path: "M622 407 C700 424 556 448 520 488 C456 558 300 650 178 720 H1066 C978 640 812 558 742 488 C704 448 742 424 654 407 Z" }
        }
        Land {
            top: 400; bottom: 720; above: "#7c7a86"; below: "#47454f"
            PathSvg { path: "M625 407 C702 425 562 449 528 488 C466 558 318 650 206 720 H1038 C956 640 802 558 734 488 C698 449 736 425 651 407 Z" }
        }
        ShapePath {
            strokeColor: "#e6e3d8"
            strokeWidth: 4
            fillColor: "transparent"
            capStyle: ShapePath.RoundCap
            PathSvg { path: "M540 490 C480 556 350 644 246 720 M723 490 C790 558 920 644 1000 720" }
        }
        ShapePath { // the middle
            strokeColor: "transparent"
            fillColor: "#e6e3d8"
            PathSvg { path: "M629 500 h5 l1 16 h-7 Z M627 540 h8 l1 30 h-11 Z M623 610 h14 l3 52 h-20 Z" }
        }
        Repeater { // spruces
            model: [[92, 452, 1.5], [150, 440, 1.1], [210, 446, 1.3], [330, 428, 0.8], [372, 424, 0.7], [900, 420, 0.8],
                    [946, 424, 0.95], [1060, 432, 1.2], [1122, 440, 1.4], [1204, 446, 1.7]]
            Shape {
                required property var modelData

                x: modelData[0]
                y: modelData[1]
                scale: modelData[2]
                transformOrigin: Item.TopLeft
                ShapePath {
                    strokeColor: "transparent"
                    fillColor: "#2f5a45"
                    PathSvg { path: "M0 -96 L14 -60 8 -62 22 -30 12 -33 28 0 H3 V8 H-3 V0 H-28 L-12 -33 -22 -30 -8 -62 -14 -60 Z" }
                }
            }
        }
    }
}
