import QtQuick
import QtQuick.Shapes
import Dossard

/// A road that leads to far mountains, in flat colours.
Rectangle {
    id: root

    // Shapes are drawn on a sheet of 1280 × 720 that covers the item
    readonly property real zoom: Math.max(width / 1280, height / 720)

    clip: true
    gradient: Gradient {
        GradientStop { position: 0; color: "#2b5f9f" }
        GradientStop { position: 0.42; color: "#a9cbe6" }
        GradientStop { position: 0.5; color: "#f3ecd8" }
    }

    component Land: ShapePath { strokeColor: "transparent" }
    Shape {
        width: 1280
        height: 720
        x: (root.width - width * root.zoom) / 2
        y: (root.height - height * root.zoom) / 2
        scale: root.zoom
        transformOrigin: Item.TopLeft

        Land {
            fillColor: "#93aec6"
            PathSvg { path: "M0 330 L90 262 150 300 268 188 330 246 392 214 520 318 640 258 742 322 880 204 948 262 1010 226 1150 330 1280 280 V720 H0 Z" }
        }
        Land {
            fillColor: "#e9eef2" // snow
            PathSvg { path: "M268 188 L330 246 300 240 282 262 262 232 236 240 218 234 Z M880 204 L948 262 914 250 892 272 872 244 846 254 832 250 Z" }
        }
        Land {
            fillColor: "#6f9a76"
            PathSvg { path: "M0 372 C180 300 340 330 520 366 S900 400 1280 318 V720 H0 Z" }
        }
        Land {
            fillColor: "#5d8a4c"
            PathSvg { path: "M0 430 C260 372 460 404 660 410 S1080 372 1280 402 V720 H0 Z" }
        }
        Land {
            fillColor: "#4c4c56" // the road
            PathSvg { path: "M618 408 C690 426 560 450 530 486 C470 556 320 650 214 720 H1030 C950 640 800 560 730 486 C692 446 730 426 650 408 Z" }
        }
        ShapePath {
            strokeColor: "#d8d6cc"
            strokeWidth: 5
            fillColor: "transparent"
            PathSvg { path: "M560 462 C470 560 350 640 254 720 M704 462 C780 556 900 640 986 720" }
        }
    }
}
