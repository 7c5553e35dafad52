import QtQuick
import Dossard

/// A milestone as a medal: its ring fills up to the next prize, a prize that waits makes it shine, and one that can
/// be had only once stays golden.
Item {
    id: tile

    property var milestone              // a MilestoneMedal; undefined in a save that has lost it
    property string icon
    property bool isNext: false         // of those with a prize
    readonly property int count: milestone?.count ?? 0
    readonly property int prizes: milestone?.prizes ?? 0
    readonly property bool isEarned: prizes > 0
    readonly property bool isDone: !isEarned && (milestone?.isDone ?? false)
    signal collected()

    implicitHeight: Theme.isSmall ? 154 : 176
    visible: milestone !== undefined

    TurningRays {
        anchors.centerIn: medal
        visible: tile.isEarned
        length: 0.86 * medal.height
        breadth: 14
    }
    RingGauge {
        id: medal
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 10 }
        width: Theme.isSmall ? 66 : 80
        thickness: 5
        value: 100 * (tile.isEarned || tile.isDone ? 1 : tile.milestone?.progress ?? 0)
        color: Theme.accent

        Rectangle {
            anchors { fill: parent; margins: 9 }
            radius: width / 2
            gradient: Gradient {
                GradientStop { position: 0; color: tile.isEarned ? Theme.accentLight : tile.isDone ? Theme.mix(Theme.card, Theme.accent, 0.35) : Theme.raised }
                GradientStop { position: 1; color: tile.isEarned ? Theme.accentDeep : tile.isDone ? Theme.mix(Theme.card, Theme.accent, 0.15) : Theme.card }
            }
        }
        Icon {
            anchors.centerIn: parent
            name: tile.icon
            size: parent.width * 0.44
            color: tile.isEarned ? Theme.accentInk : tile.isDone ? Theme.accent : tile.count ? Theme.text : Theme.faint
        }
        Rectangle {
            anchors { right: parent.right; bottom: parent.bottom }
            visible: tile.isDone
            width: 24
            height: width
            radius: width / 2
            color: Theme.good
            border { width: 3; color: Theme.cardBottom }
            Icon { anchors.centerIn: parent; name: "check"; size: 16; color: Theme.accentInk }
        }
    }
    TightText {
        id: label
        anchors { left: parent.left; right: parent.right; top: medal.bottom; margins: 4; topMargin: 6 }
        height: 36
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignTop
        text: tile.milestone ? Words.of(tile.milestone.name) : ""
        wrapMode: Text.WordWrap
        maximumLineCount: 3
        lines: Theme.isSmall ? 2 : 3
        fontSizeMode: Text.Fit
        lineHeight: 0.95
        color: tile.count || tile.isEarned ? Theme.text : Theme.quiet
        font.pixelSize: Theme.textSmall + 1
        font.weight: Font.DemiBold
    }
    GameText {
        anchors { horizontalCenter: parent.horizontalCenter; top: label.bottom; topMargin: 3 }
        visible: !tile.isEarned && !tile.isDone
        text: tile.count + "/" + (tile.milestone?.next ?? 0)
        color: Theme.quiet
        font.pixelSize: Theme.textSmall + 1
    }
    Pressable {
        id: pill
        readonly property bool filled: tile.isNext
        anchors { horizontalCenter: parent.horizontalCenter; top: label.bottom; topMargin: 3 }
        visible: tile.isEarned
        width: offer.width + 24
        height: 30
        radius: height / 2
        spoken: offer.text
        onClicked: tile.collected()

        Rectangle { anchors.fill: parent; radius: pill.radius; color: pill.hovered ? Theme.accentLight : Theme.accent }
        GameText {
            id: offer
            anchors.centerIn: parent
            text: Words.of("txtCollect") + (tile.prizes > 1 ? "  ×" + tile.prizes : "")
            color: Theme.accentInk
            font.weight: Font.Bold
        }
    }
}
