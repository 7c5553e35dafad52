import QtQuick
import Dossard

/// All countries with their flags: a continent at a time, or those that are searched. `countries` is a
/// `CountryChoice`.
Item {
    id: list

    required property CountryChoice countries

    ChoiceRow {
        id: continents
        anchors { left: parent.left; right: search.left; rightMargin: 12; top: parent.top }
        labels: ["txtEurope", "txtAmerica", "txtAsia", "txtAfrica", "txtOceania"].map(key => Words.of(key))
        control: list.countries.continents
    }
    TextInputBox {
        id: search
        anchors { right: parent.right; top: parent.top }
        width: Theme.isSmall ? 180 : 240
        icon: "search"
        hint: Words.of("txtSearch")
        longest: 40
        control: list.countries.search
    }
    GridView {
        id: grid
        anchors { left: parent.left; right: parent.right; top: continents.bottom; topMargin: 12; bottom: parent.bottom }
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        cellWidth: (width - 8) / Math.floor(width / 220)   // beside the scroll mark
        cellHeight: 52
        model: list.countries.cells
        delegate: Pressable {
            id: cell
            required property int index
            required property int country
            required property string name
            readonly property bool isChosen: index === list.countries.chosen

            width: grid.cellWidth
            height: grid.cellHeight
            spoken: name
            onClicked: list.countries.SwitchCountry(index)

            Rectangle {
                anchors { fill: parent; margins: 3 }
                radius: Theme.radiusSmall
                color: cell.isChosen ? Theme.raised : cell.hovered ? Theme.hover : "transparent"
                border { width: cell.isChosen ? 2 : 0; color: Theme.text }
            }
            Flag {
                id: flag
                anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
                width: 32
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
            target: list.countries
            function onListed() { Qt.callLater(grid.showChosen) }
        }
        function showChosen() { positionViewAtIndex(Math.max(0, list.countries.chosen), GridView.Center) }
        Component.onCompleted: Qt.callLater(showChosen)
        ScrollMark { view: grid; parent: grid }
    }
    ScrollFade { view: grid }
    EmptyState {
        anchors.centerIn: grid
        visible: grid.count === 0
        icon: "search_off"
        title: Words.of("txtNothingFound")
    }
}
