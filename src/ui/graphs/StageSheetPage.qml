import QtQuick
import Dossard

/// A stage on one sheet: what it is, its profile, and the places on its road.
Item {
    id: page

    required property var screen

    Row {
        id: head
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        spacing: Theme.gap

        Flag { width: 64; country: page.screen.country; anchors.verticalCenter: parent.verticalCenter }
        Column {
            GameText { anchors.left: parent.left; text: page.screen.race; font.pixelSize: 28; font.weight: Font.Bold }
            GameText { anchors.left: parent.left; text: page.screen.character; color: Theme.quiet; font.pixelSize: Theme.textLarge }
        }
    }

    Card {
        id: road
        anchors {
            left: parent.left; right: parent.right; top: head.bottom; bottom: list.top
            margins: Theme.margin
        }

        Row {
            id: facts
            width: parent.width
            spacing: Theme.margin

            StageTypeIcon { width: 28; height: 28; type: page.screen.profile }
            GameText { height: 28; text: page.screen.title; font.pixelSize: Theme.textTitle; font.weight: Font.DemiBold }
            Fact { height: 28; icon: "flag"; text: page.screen.stage; visible: text }
            Fact { height: 28; icon: "straighten"; text: Words.kilometres(page.screen.length) }
            Fact { height: 28; icon: "trending_up"; text: Words.with("txtMetres", Words.number(page.screen.climbed)) }
        }
        ProfileGraphView {
            anchors { fill: parent; topMargin: facts.height + Theme.gap }
            graph: page.screen.graph
        }
    }

    Card {
        id: list
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        height: places.height + 2 * padding

        Grid {
            id: places
            readonly property int across: Theme.isSmall ? 3 : 4

            width: parent.width
            flow: Grid.TopToBottom
            rows: Math.ceil(page.screen.places.length / across)
            columnSpacing: Theme.margin * 2

            Repeater {
                model: page.screen.places
                Item {
                    id: place
                    required property var modelData
                    width: (places.width - (places.across - 1) * places.columnSpacing) / places.across
                    height: 26

                    NumberText {
                        anchors.left: parent.left
                        width: 40
                        height: parent.height
                        text: place.modelData.km
                        color: Theme.quiet
                        font.weight: Font.Normal
                    }
                    RoadPointSign {
                        anchors { left: parent.left; leftMargin: 50; verticalCenter: parent.verticalCenter }
                        visible: text
                        text: place.modelData.kind
                        width: 26
                    }
                    StageTypeIcon {
                        anchors { left: parent.left; leftMargin: 54; verticalCenter: parent.verticalCenter }
                        width: 18
                        height: 18
                        type: 3
                        visible: place.modelData.cobbled && !place.modelData.kind
                    }
                    GameText {
                        anchors { left: parent.left; leftMargin: 86; right: altitude.left; rightMargin: Theme.gapSmall }
                        height: parent.height
                        text: place.modelData.name
                        fits: true
                    }
                    NumberText {
                        id: altitude
                        anchors.right: parent.right
                        width: 60
                        height: parent.height
                        text: Words.with("txtMetres", Words.number(place.modelData.height))
                        color: Theme.quiet
                        font.weight: Font.Normal
                    }
                }
            }
        }
    }
}
