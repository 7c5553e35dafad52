import QtQuick
import Dossard

/// Players of the league on the road, each in the jersey of their own team, the best in front.
Item {
    id: bunch

    property var users                  // a list of LeagueUserRow
    property int most: 9
    readonly property int count: Math.min(riders.count, most)
    readonly property real step: Math.min(width / (count + 0.6), height * 0.5)

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Repeater {
        id: riders
        model: bunch.users

        Picture {
            id: rider
            required property int index
            required property leagueUserRow modelData
            readonly property int side: index % 2 ? -1 : 1
            readonly property int distance: Math.ceil(index / 2)

            visible: index < bunch.most
            path: visible ? "KitRider/" + [index, modelData.face, modelData.kit].join("/") : ""
            height: bunch.height * (1 - 0.06 * distance)
            width: height * 92 / 146
            x: bunch.width / 2 - width / 2 + (side * distance + (bunch.count % 2 ? 0 : 0.5)) * bunch.step
            y: (bunch.height - height) * 0.5
            z: -distance
            transformOrigin: Item.Bottom

            RidingSway on rotation { running: bunch.visible && rider.visible; turn: 620 + rider.index * 37 }
        }
    }
}
