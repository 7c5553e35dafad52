import QtQuick
import Dossard

/// The parts of the kit at work on one page.
Page {
    id: page

    title: "Squad"
    tabs: ["This season", "Next season", "Reserve"]
    money: "3.42 M"
    tokens: "14"

    Card {
        id: squad
        anchors.left: parent.left
        width: 820
        height: parent.height
        padding: 4

        SortableList {
            anchors.fill: parent
            sortedBy: "average"
            descending: true
            chosen: 0
            columns: [
                ListColumn { key: "name"; title: "Rider" },
                ListColumn { key: "speciality"; title: "Speciality"; width: 150 },
                ListColumn { key: "average"; title: "Average"; width: 70; isNumber: true },
                ListColumn { key: "age"; title: "Age"; width: 50; isNumber: true },
                ListColumn { key: "form"; title: "Form"; width: 90 }
            ]
            rows: ListModel {
                ListElement { name: "Aitor Larreta"; speciality: "Climber"; sign: "landscape"; average: 82; age: 27; form: 88 }
                ListElement { name: "Rui Sampaio"; speciality: "Time trial"; sign: "timer"; average: 79; age: 25; form: 70 }
                ListElement { name: "Hugo Delmas"; speciality: "Sprinter"; sign: "bolt"; average: 78; age: 24; form: 80 }
                ListElement { name: "Nico Baroldi"; speciality: "Classics"; sign: "diamond"; average: 76; age: 29; form: 45 }
                ListElement { name: "Wout Vercaem"; speciality: "Cobbles"; sign: "grid_view"; average: 75; age: 31; form: 20 }
            }
            delegate: ListRow {
                required property string name
                required property string speciality
                required property string sign
                required property int average
                required property int age
                required property real form

                GameText { text: name; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
                Item { Fact { anchors.verticalCenter: parent.verticalCenter; icon: sign; text: speciality } }
                NumberText { text: average; font.pixelSize: 18 }
                NumberText { text: age; color: Theme.quiet; font.weight: Font.Normal }
                Gauge { value: form }
            }
        }
    }
    Card {
        anchors { left: squad.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        caption: "Rider"
        link: "see all"

        Column {
            anchors.fill: parent
            spacing: 12

            ValueBadge { anchors.left: parent.left; value: 82 }
            Column {
                width: parent.width
                GaugeRow { width: parent.width; text: "Mountain"; value: 91 }
                GaugeRow { width: parent.width; text: "Sprint"; value: 58 }
                GaugeRow { width: parent.width; text: "Cobbles"; value: 20 }
            }
            ActionButton { width: parent.width; kind: ActionButton.Next; text: "Renew" }
            Row {
                width: parent.width
                spacing: 12
                ActionButton { width: (parent.width - 12) / 2; text: "Plan form"; tokens: 3 }
                ActionButton { width: (parent.width - 12) / 2; kind: ActionButton.Danger; text: "Dismiss" }
            }
        }
    }
}
