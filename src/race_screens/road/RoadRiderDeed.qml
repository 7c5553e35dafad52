import QtQuick
import Dossard

/// What a rider does now, and in which group; at the finish, his place.
Rectangle {
    id: deed

    required property ownRoadRider rider
    readonly property bool isBusy: rider.deedIcon
    readonly property color ink: isBusy ? Theme.text : Theme.quiet

    radius: 6
    color: rider.isSpent ? Theme.dangerDeep : isBusy ? Theme.chosen : Qt.alpha(Theme.well, 0.5)

    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: deed.isBusy || !Theme.isSmall ? 5 : 2; verticalCenter: parent.verticalCenter }
        visible: deed.isBusy
        width: visible ? size : 0
        name: deed.rider.deedIcon
        size: 15
    }
    GameText {
        anchors { left: sign.right; leftMargin: deed.isBusy ? 3 : 1; right: group.left; rightMargin: 4 }
        height: parent.height
        visible: !deed.isBusy || deed.width > 90      // else the sign says it alone
        opacity: truncated ? 0 : 1      // who has no sign rides along
        text: deed.rider.deed ? Words.of(deed.rider.deed) : ""
        fits: true
        color: deed.ink
        font.pixelSize: Theme.textSmall
        font.weight: deed.isBusy ? Font.DemiBold : Font.Normal
        font.letterSpacing: Theme.isSmall && !LayoutMirroring.enabled ? -0.3 : 0
    }
    GameText {
        id: group
        anchors { right: parent.right; rightMargin: Theme.isSmall ? 4 : 6 }
        height: parent.height
        text: deed.rider.arrival || "G" + deed.rider.group
        color: deed.ink
        font.pixelSize: Theme.textSmall
        font.weight: Font.DemiBold
    }
}
