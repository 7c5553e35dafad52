import QtQuick
import Dossard

/// The whole window: the ground, and on it the view of the scene in play. The page is 1280 × 720 units at
/// least; on longer or higher screens it gets more room, never bigger gaps. A unit is never smaller than 0.85
/// of a point, or nobody could read and hit anything on a phone: there, the page itself is smaller, down to
/// 750 × 420 units.
Rectangle {
    id: frame

    property Item view
    readonly property real unit: Math.max(Math.min(width / 1280, height / 720),
                                          Math.min(0.85, width / 750, height / 420))

    readonly property QtObject edges: Window.window?.edges ?? null
    readonly property Item focused: Window.activeFocusItem

    // A page keeps clear of what covers an edge of the screen; its margin counts too.
    function clear(edge) { return edges ? Math.max(0, edges[edge] / unit - Theme.margin) : 0 }

    /// What shows that it has the focus. A page that has it for its parts doesn't.
    function partOf(item) { return item.focusedPart ?? (item.activeFocusOnTab ? item : null) }

    /// How far the page moves up for the field in which the player types, above the on-screen keyboard.
    function liftFor(field) {
        const free = page.height - edges.keyboard / unit - Theme.gapSmall
        return Math.max(0, field.mapToItem(page, 0, field.height).y - free)
    }
    function lift() { page.lift = edges?.keyboard && focused ? liftFor(focused.focusedPart ?? focused) : 0 }
    onFocusedChanged: Qt.callLater(lift)        // once what scrolls has scrolled
    Connections {
        target: frame.edges
        function onChanged() { Qt.callLater(frame.lift) }
    }

    // Arabic reads from the right. What must not turn round, such as a stage's profile, switches this off.
    LayoutMirroring.enabled: Application.layoutDirection === Qt.RightToLeft
    LayoutMirroring.childrenInherit: true

    Binding {
        target: Theme
        property: "pixels"
        value: frame.unit * Screen.devicePixelRatio
    }

    Binding {
        target: Theme
        property: "points"
        value: frame.unit
    }
    Binding {
        target: Theme
        property: "isSmall"
        value: page.height < 600 || page.width < 1100
    }
    Binding {
        target: Theme
        property: "reach"
        value: Math.max(Theme.touch, Theme.touch / frame.unit)
    }

    Binding {
        target: Theme
        property: "screen"
        value: Qt.rect(-scene.x, -scene.y, page.width, page.height)
    }

    gradient: Gradient {
        GradientStop { position: 0; color: Theme.groundTop }
        GradientStop { position: 1; color: Theme.groundBottom }
    }

    Item {
        id: page
        property real lift: 0
        y: -lift * frame.unit
        Behavior on lift { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }

        width: frame.width / frame.unit
        height: frame.height / frame.unit
        scale: frame.unit
        transformOrigin: Item.TopLeft

        ClubStripes { anchors.fill: parent }
        Item {
            id: scene
            x: frame.clear("left")
            y: frame.clear("top")
            width: parent.width - x - frame.clear("right")
            height: parent.height - y - frame.clear("bottom")
        }
        Item {
            id: topLayer
            anchors.fill: scene
            Component.onCompleted: TopLayer.item = topLayer

            HintBubble {}
            FocusRing { target: frame.Window.window?.keysInUse && frame.focused ? frame.partOf(frame.focused) : null }
        }
    }

    onViewChanged: {
        Window.window?.settle()
        if (view) {
            view.parent = scene
            view.anchors.fill = scene
            view.forceActiveFocus()
        }
    }
}
