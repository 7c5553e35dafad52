import QtQuick
import Dossard

/// A table beside the card of its chosen row.
Page {
    id: page

    readonly property var rider: riders.get(list.chosen)

    title: Words.of("txtSquad")
    onTabPicked: index => tab = index
    tabs: [Words.with("txtSeasonNumber", 1), Words.with("txtSeasonNumber", 2), Words.of("txtYouthSquad")]
    money: "3.42 M"
    tokens: "14"

    ListModel {
        id: riders
        ListElement { name: "Aitor Larreta"; country: 165; speciality: 4; average: 82; age: 27; form: 88; tiredness: 80 }
        ListElement { name: "Rui Sampaio"; country: 141; speciality: 1; average: 79; age: 25; form: 70; tiredness: 60 }
        ListElement { name: "Hugo Delmas"; country: 61; speciality: 5; average: 78; age: 24; form: 80; tiredness: 85 }
        ListElement { name: "Nico Baroldi"; country: 83; speciality: 7; average: 76; age: 29; form: 60; tiredness: 50 }
        ListElement { name: "Wout Vercaem"; country: 17; speciality: 6; average: 75; age: 31; form: 55; tiredness: 38 }
        ListElement { name: "Sem de Rijk"; country: 123; speciality: 9; average: 74; age: 26; form: 66; tiredness: 60 }
        ListElement { name: "Emil Skou"; country: 45; speciality: 2; average: 73; age: 22; form: 85; tiredness: 91 }
        ListElement { name: "Jairo Tunja"; country: 37; speciality: 4; average: 72; age: 23; form: 45; tiredness: 70 }
        ListElement { name: "Marek Wolny"; country: 140; speciality: 8; average: 71; age: 28; form: 20; tiredness: 19 }
        ListElement { name: "Jonas Kreil"; country: 65; speciality: 9; average: 70; age: 30; form: 60; tiredness: 55 }
        ListElement { name: "Unai Etxarri"; country: 165; speciality: 3; average: 69; age: 21; form: 74; tiredness: 80 }
        ListElement { name: "Tom Ashby"; country: 186; speciality: 7; average: 67; age: 20; form: 64; tiredness: 70 }
        ListElement { name: "Luca Ferrante"; country: 83; speciality: 5; average: 66; age: 20; form: 64; tiredness: 70 }
    }

    Card {
        id: squad
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: detail.left; rightMargin: Theme.gap }
        padding: 4

        SortableList {
            id: list
            anchors.fill: parent
            rows: page.tab === 2 ? null : riders
            sortedBy: "average"
            descending: true
            chosen: 0
            onPicked: index => chosen = index
            empty: EmptyState {
                icon: "person_search"
                title: Words.of("txtEmptyList")
                text: Words.of("txtNothingFound")
                action: Words.of("txtSearch")
            }
            columns: [
                ListColumn { width: 24 },
                ListColumn { key: "name"; title: Words.of("txtRider") },
                ListColumn { key: "speciality"; title: Words.of("txtSpeciality"); width: 160; least: 24 },
                ListColumn { key: "average"; title: Words.of("txtAverage"); width: 70; isNumber: true },
                ListColumn { key: "age"; title: Words.of("txtAge"); width: 56; least: 0; isNumber: true },
                ListColumn { width: 4 },
                ListColumn { key: "form"; title: Words.of("txtForm"); width: 80; least: 0 },
                ListColumn { key: "tiredness"; title: Words.of("txtTiredness"); width: 80; least: 0 }
            ]
            delegate: ListRow {
                id: row
                required property string name
                required property int country
                required property int speciality
                required property int average
                required property int age
                required property real form
                required property real tiredness

                Item { Flag { anchors.verticalCenter: parent.verticalCenter; country: row.country } }
                GameText { text: name; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
                SpecialityCell { speciality: row.speciality }
                NumberText { text: average; font.pixelSize: 18 }
                NumberText { text: age; color: Theme.quiet; font.weight: Font.Normal }
                Item {}
                Gauge { value: form }
                Gauge { value: tiredness }
            }
        }
    }
    Card {
        id: detail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Math.min(364, Theme.side)

        CardStack {
            Item {
                width: parent.width
                height: 34
                GameText {
                    anchors { left: parent.left; right: badge.left }
                    height: parent.height
                    text: page.rider.name
                    font.pixelSize: Theme.textTitle
                    font.weight: Font.Bold
                }
                ValueBadge {
                    id: badge
                    anchors.right: parent.right
                    value: page.rider.average
                }
            }
            Column {
                width: parent.width

                Repeater {
                    model: [["txtHighMountain", 91], ["txtMidMountain", 86], ["txtLlano", 66], ["txtContra", 70], ["txtDescenso", 74], ["txtSprint", 58], ["txtPaves", 22]]
                    GaugeRow {
                        required property var modelData
                        width: parent.width
                        text: Words.of(modelData[0])
                        value: modelData[1]
                    }
                }
            }
            actions: [
                ActionButton { width: parent.width; kind: ActionButton.Next; text: Words.of("txtRenew") },
                Row {
                    width: parent.width
                    spacing: 12
                    ActionButton { width: (parent.width - 12) / 2; text: Words.of("txtTraining") }
                    ActionButton { width: (parent.width - 12) / 2; kind: ActionButton.Danger; text: Words.of("txtRelease") }
                }
            ]
        }
    }
}
