import QtQuick
import Dossard

/// A team as it's presented to the public, from what is known of it so far.
Card {
    id: stage

    property QtObject kit           // KitDesign
    property string name
    property string abb
    property string manager
    property int country
    property bool showsKit: false   // large, over the riders; else small, beside the name

    padding: 1
    clip: true

    Picture {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: sheet.top }
        path: "CardTop/stage-mediamontana/" + Math.round(stage.radius * Theme.pixels)
        opacity: 0.85
    }
    Rectangle {
        id: road
        anchors { left: parent.left; right: parent.right; bottom: sheet.top }
        height: parent.height * 0.2
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.3; color: Theme.raised }
            GradientStop { position: 1; color: Theme.card }
        }
    }
    Loader {
        anchors { left: parent.left; right: parent.right; bottom: sheet.top; bottomMargin: 14 }
        height: Math.min(parent.height - sheet.height - 36, stage.showsKit ? 600 : 300)
        active: stage.visible   // while the kit is designed in the next window, nobody has to dress these
        sourceComponent: stage.showsKit ? wholeKit : riders

        Component { id: riders; KitBunch { kit: stage.kit } }
        Component { id: wholeKit; KitShow { kit: stage.kit } }
    }
    Rectangle {
        id: sheet
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 96
        radius: stage.radius
        color: Theme.card

        Rectangle {
            width: parent.width
            height: 4
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: "#" + stage.kit.maillot1 }
                GradientStop { position: 1; color: "#" + stage.kit.maillot2 }
            }
        }
        DesignedKit {
            id: badge
            visible: !stage.showsKit
            anchors { left: parent.left; leftMargin: 18; verticalCenter: parent.verticalCenter }
            width: 64
            kit: stage.kit
        }
        Column {
            anchors { left: stage.showsKit ? parent.left : badge.right; leftMargin: 18; right: flag.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
            spacing: 2

            GameText {
                width: parent.width
                text: stage.name || Words.of("txtNewTeam")
                fits: true
                color: stage.name ? Theme.text : Theme.faint
                font.pixelSize: Theme.textHuge + 4
                font.weight: Font.Bold
            }
            GameText {
                width: parent.width
                text: [stage.abb, stage.manager].filter(part => part).join(" · ")
                color: Theme.quiet
                font.pixelSize: Theme.textLarge
            }
        }
        Flag {
            id: flag
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            visible: stage.country > 0
            width: 56
            country: stage.country
        }
    }
}
