import QtQuick
import Dossard

/// Where the new team's kit is designed: the jersey on one side, the shorts on the other, and between them
/// the kit as it is now, with the riders who'll wear it.
NewTeamWindow {
    id: view

    readonly property KitDesign kit: screen.kit

    title: Words.of("txtTeamKit")
    step: 1

    // A press beside the chart closes it too. One on another colour has opened that one's chart when it ends.
    PointHandler {
        property int pickAtPress

        onActiveChanged: {
            if (active)
                pickAtPress = view.kit.currentPick
            else if (pickAtPress !== KitDesign.NoColor && view.kit.currentPick === pickAtPress)
                view.kit.endPick()
        }
    }

    GarmentCard {
        id: jersey
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Math.min(330, parent.width * 0.33)
        caption: Words.of("txtJersey")
        kit: view.kit
        patterns: 10
        pattern: view.kit.mStyle
        color1: "#" + view.kit.maillot1
        color2: "#" + view.kit.maillot2
        firstPick: KitDesign.Jersey1
        copyText: Words.of("txtCopyToShorts")
        garmentRatio: 0.92
        garment: DesignedKit {
            kit: view.kit
            jersey: parent.pattern
        }
        onTurned: pattern => view.kit.turnJersey(pattern)
        onPicked: pick => view.kit.ShowPickerMaillot(pick)
        onSwapped: view.kit.SwitchMaillot()
        onCopied: view.kit.CopyMaillot()
    }
    GarmentCard {
        id: shorts
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: jersey.width
        caption: Words.of("txtShorts")
        kit: view.kit
        patterns: 7
        pattern: view.kit.cStyle
        color1: "#" + view.kit.culote1
        color2: "#" + view.kit.culote2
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
                kit: view.kit
                jersey: -1
                shorts: window.pattern
            }
        }
        onTurned: pattern => view.kit.turnShorts(pattern)
        onPicked: pick => view.kit.ShowPickerCulotte(pick)
        onSwapped: view.kit.SwitchCulotte()
        onCopied: view.kit.CopyCulotte()
    }

    Card {
        anchors { left: jersey.right; right: shorts.left; top: parent.top; bottom: next.top; margins: Theme.gap; topMargin: 0 }
        padding: 1

        Picture {
            anchors { fill: parent; bottomMargin: 60 }
            path: "KitLight"
            fillMode: Image.Stretch
        }
        DesignedKit {
            id: outfit
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20; bottom: bunch.top; bottomMargin: 8 }
            width: height / 1.38
            kit: view.kit
            shorts: view.kit.cStyle
        }
        KitBunch {
            id: bunch
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 10 }
            height: 150
            kit: view.kit
        }
    }
    ActionButton {
        id: next
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: 300
        kind: ActionButton.Next
        icon: "directions_bike"
        text: Words.of("txtOwnRider")
        onClicked: view.screen.AceptarEquipacion()
    }
}
