import QtQuick
import Dossard

/// One way to ride road races: how the field looks, and a sentence.
Pressable {
    id: card

    required property var kind          // of RaceKinds
    property bool isChosen: false

    radius: Theme.radius
    spoken: kind.title + ". " + kind.text
    Accessible.role: Accessible.RadioButton
    Accessible.checked: isChosen

    Rectangle {
        anchors.fill: parent
        radius: card.radius
        color: card.hovered ? Theme.hover : Theme.card
        border { width: card.isChosen ? 3 : 1; color: card.isChosen ? Theme.accent : Theme.edge }
    }
    Rectangle {                         // the road from above, the head of the race at the right
        id: road
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 10 }
        height: Theme.isSmall ? 84 : 120
        radius: 8
        gradient: Gradient {
            GradientStop { position: 0; color: "#3f7d3a" }
            GradientStop { position: 0.22; color: "#4d8a42" }
            GradientStop { position: 0.221; color: "#5b6270" }
            GradientStop { position: 0.779; color: "#4d5461" }
            GradientStop { position: 0.78; color: "#4d8a42" }
            GradientStop { position: 1; color: "#3f7d3a" }
        }
        Row {
            anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
            layoutDirection: Qt.RightToLeft
            spacing: (road.width - 30 - card.kind.groups.reduce((sum, riders) => sum + Math.ceil(riders / 4) * 8, 0)) / Math.max(1, card.kind.groups.length)
            Repeater {
                model: card.kind.groups
                Grid {
                    id: group
                    required property int modelData
                    required property int index
                    anchors.verticalCenter: parent.verticalCenter
                    rows: Math.min(4, modelData)
                    flow: Grid.TopToBottom
                    spacing: 2
                    Repeater {
                        model: group.modelData
                        Rectangle { required property int index; width: 6; height: 6; radius: 3; color: (index + group.index) % 9 === 4 ? Theme.accent : "#f2f5fa" }
                    }
                }
            }
        }
    }
    Item {
        id: name
        anchors { left: parent.left; right: parent.right; top: road.bottom; margins: 16; topMargin: Theme.isSmall ? 6 : 14 }
        height: 28
        GameText { anchors.left: parent.left; height: parent.height; text: card.kind.title; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
        Icon { anchors { right: parent.right; verticalCenter: parent.verticalCenter } visible: card.isChosen; name: "check_circle"; color: Theme.accent }
    }
    GameText {
        anchors { left: name.left; right: name.right; top: name.bottom; topMargin: 4 }
        wrapMode: Text.Wrap
        text: card.kind.text
        color: Theme.quiet
        font.pixelSize: Theme.isSmall ? 13 : Theme.textLarge
        lineHeight: 1.15
    }
    Row {
        anchors { left: name.left; bottom: parent.bottom; bottomMargin: Theme.isSmall ? 10 : 16 }
        spacing: 16
        Row {
            spacing: 1
            Repeater {
                model: 3
                Icon { required property int index; name: "local_fire_department"; size: 20; color: index < card.kind.attacks ? Theme.weak : Theme.edge }
            }
        }
        Fact { icon: card.kind.stops ? "pause" : "play_arrow"; text: Words.of(card.kind.stops ? "txtStopsAtSprints" : "txtNeverStops") }
    }
}
