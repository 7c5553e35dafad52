import QtQuick
import Dossard

/// The whole window: the ground, and on it the view of the scene in play. The page is 1280 × 720 units at
/// least, whatever the screen's size; on longer or higher screens it gets more room, never bigger gaps.
Rectangle {
    id: frame

    property Item view
    readonly property real unit: Math.min(width / 1280, height / 720)

    // Arabic reads from the right. What must not turn round, such as a stage's profile, switches this off.
    LayoutMirroring.enabled: Application.layoutDirection === Qt.RightToLeft
    LayoutMirroring.childrenInherit: true

    Binding {
        target: Theme
        property: "pixels"
        value: frame.unit * Screen.devicePixelRatio
    }

    gradient: Gradient {
        GradientStop { position: 0; color: Theme.groundTop }
        GradientStop { position: 1; color: Theme.groundBottom }
    }

    Item {
        id: page
        width: frame.width / frame.unit
        height: frame.height / frame.unit
        scale: frame.unit
        transformOrigin: Item.TopLeft

        ClubStripes { anchors.fill: parent }
        Item {
            id: scene
            anchors.fill: parent
        }
        Item {
            id: topLayer
            anchors.fill: parent
            Component.onCompleted: TopLayer.item = topLayer

            HintBubble {}
            FocusRing {
                target: frame.Window.window?.keysInUse ? frame.Window.activeFocusItem?.focusedPart ?? null : null
            }
        }
    }

    onViewChanged: {
        if (view) {
            view.parent = scene
            view.anchors.fill = scene
            view.forceActiveFocus()
        }
    }
}
