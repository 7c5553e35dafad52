import QtQuick
import Dossard

/// Where a kit is designed: the jersey on one side, the shorts on the other, and between them the kit as it is
/// now, over the `actions`. Pages forward their keys to it, so that Back closes the chart first.
Item {
    id: studio

    required property KitDesign kit
    property alias actions: buttons.data

    onVisibleChanged: if (!visible) kit.endPick()       // the next time, the page opens without the chart
    Keys.onEscapePressed: event => {
        event.accepted = kit.currentPick !== KitDesign.NoColor
        kit.endPick()
    }

    FingerArea { anchors.fill: parent; onTapped: studio.kit.endPick() }     // beside the chart
    GarmentCard {
        id: jersey
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Math.min(330, parent.width * 0.33)
        name: Words.of("txtJersey")
        kit: studio.kit
        patterns: 10
        pattern: studio.kit.mStyle
        color1: "#" + studio.kit.maillot1
        color2: "#" + studio.kit.maillot2
        firstPick: KitDesign.Jersey1
        copyText: Words.of("txtCopyToShorts")
        garmentRatio: 0.92
        garment: DesignedKit {
            kit: studio.kit
            jersey: parent.pattern
        }
        onTurned: pattern => studio.kit.turnJersey(pattern)
        onPicked: pick => studio.kit.ShowPickerMaillot(pick)
        onSwapped: studio.kit.SwitchMaillot()
        onCopied: studio.kit.CopyMaillot()
    }
    GarmentCard {
        id: shorts
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: jersey.width
        name: Words.of("txtShorts")
        kit: studio.kit
        patterns: 7
        pattern: studio.kit.cStyle
        color1: "#" + studio.kit.culote1
        color2: "#" + studio.kit.culote2
        firstPick: KitDesign.Shorts1
        copyText: Words.of("txtCopyToJersey")
        garmentRatio: 0.9
        garment: Item {
            id: window
            readonly property int pattern: parent.pattern
            clip: true
            // A whole kit without its jersey, of which only the part with the shorts shows.
            DesignedKit {
                width: parent.width * 1.65
                x: (parent.width - width) / 2
                y: -height * 0.605
                kit: studio.kit
                jersey: -1
                shorts: window.pattern
            }
        }
        onTurned: pattern => studio.kit.turnShorts(pattern)
        onPicked: pick => studio.kit.ShowPickerCulotte(pick)
        onSwapped: studio.kit.SwitchCulotte()
        onCopied: studio.kit.CopyCulotte()
    }

    Card {
        anchors { left: jersey.right; right: shorts.left; top: parent.top; bottom: buttons.top; margins: Theme.gap; topMargin: 0 }
        padding: 1

        Picture {
            anchors { fill: parent; bottomMargin: 60 }
            path: "KitLight"
            fillMode: Image.Stretch
        }
        KitShow {
            anchors { fill: parent; margins: 10; topMargin: 20 }
            kit: studio.kit
        }
    }
    Column {
        id: buttons
        anchors { left: jersey.right; right: shorts.left; bottom: parent.bottom; leftMargin: Theme.gap; rightMargin: Theme.gap }
    }
}
