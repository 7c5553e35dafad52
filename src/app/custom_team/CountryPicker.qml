import QtQuick
import Dossard

/// All countries with their flags, a continent at a time.
PanelView {
    id: picker

    required property var screen    // CustomTeam

    panel: screen.showCountry

    content: Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            readonly property QtObject countries: picker.screen.countries

            anchors { fill: parent; margins: 48; leftMargin: 140; rightMargin: 140 }
            caption: Words.of("txtChooseCountry")

            ChoiceRow {
                id: continents
                anchors { left: parent.left; right: parent.right; top: parent.top }
                labels: ["txtEurope", "txtAmerica", "txtAsia", "txtAfrica", "txtOceania"].map(key => Words.of(key))
                control: card.countries.continents
            }
            GridView {
                id: grid
                readonly property int columns: Math.floor(width / 220)

                anchors { left: parent.left; right: parent.right; top: continents.bottom; topMargin: 12; bottom: confirm.top; bottomMargin: 12 }
                clip: true
                boundsBehavior: Flickable.StopAtBounds
                cellWidth: (width - 8) / columns   // beside the scroll mark
                cellHeight: 56
                model: card.countries.cells
                delegate: Pressable {
                    id: cell
                    required property int index
                    required property int country
                    required property string name
                    readonly property bool isChosen: index === card.countries.chosen

                    width: grid.cellWidth
                    height: grid.cellHeight
                    spoken: name
                    onClicked: card.countries.SwitchCountry(index)

                    Rectangle {
                        anchors { fill: parent; margins: 4 }
                        radius: Theme.radiusSmall
                        color: cell.isChosen ? Theme.raised : cell.hovered ? Theme.hover : "transparent"
                        border { width: cell.isChosen ? 2 : 0; color: Theme.accent }
                    }
                    Flag {
                        id: flag
                        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
                        width: 36
                        country: cell.country
                    }
                    GameText {
                        anchors { left: flag.right; leftMargin: 12; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                        text: cell.name
                        fits: true
                        font.weight: cell.isChosen ? Font.DemiBold : Font.Normal
                    }
                }
                Connections {
                    target: card.countries.continents
                    function onChanged() { grid.positionViewAtBeginning() }
                }
                Component.onCompleted: Qt.callLater(positionViewAtIndex, card.countries.chosen, GridView.Center)
                ScrollMark { view: grid; parent: grid }
            }
            ActionButton {
                id: confirm
                anchors { right: parent.right; bottom: parent.bottom }
                width: 260
                kind: ActionButton.Next
                text: Words.of("txtConfirm")
                onClicked: picker.screen.SelectCountry()
            }
        }
    }
}
