import QtQuick
import QtQuick.Shapes
import Dossard

/// A road tile as seen from above. It begins at the bottom.
Item {
    id: sign

    required property var screen        // a RoadTool
    property int tile
    property color color: Theme.text
    property real thickness: 4

    readonly property var way: {
        const points = screen.outline(tile)
        const xs = points.map(point => point.x), ys = points.map(point => point.y)
        const left = Math.min(...xs), top = Math.min(...ys), wide = Math.max(...xs) - left, high = Math.max(...ys) - top
        const zoom = (Math.min(width, height) - thickness) / Math.max(wide, high)
        return points.map(point => Qt.point(width / 2 + (point.x - left - wide / 2) * zoom, height / 2 + (point.y - top - high / 2) * zoom))
    }

    implicitWidth: 32
    implicitHeight: 32
    LayoutMirroring.enabled: false

    Shape {
        anchors.fill: parent
        layer { enabled: true; samples: 4; textureSize: Qt.size(width * Theme.pixels * 2, height * Theme.pixels * 2) }
        ShapePath {
            strokeColor: sign.color
            strokeWidth: sign.thickness
            fillColor: "transparent"
            capStyle: ShapePath.RoundCap
            joinStyle: ShapePath.RoundJoin
            PathPolyline { path: sign.way }
        }
    }
    Rectangle {     // a town, or one by a river
        anchors { right: parent.right; bottom: parent.bottom }
        visible: [16, 17, 18, 80, 85].includes(sign.tile)
        width: 8
        height: 8
        radius: 2
        color: sign.tile === 85 ? "#5aa2ff" : Theme.weak
    }
}
