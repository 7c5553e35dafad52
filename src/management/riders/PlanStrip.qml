import QtQuick
import Dossard

/// A rider's form through the season in a list: small bars, empty at 50.
Row {
    id: strip

    property list<int> plan

    spacing: 2

    Repeater {
        model: 14

        Item {
            id: place
            required property int index
            readonly property int form: strip.plan[index] ?? 50

            width: (strip.width - 13 * strip.spacing) / 14
            height: strip.height

            Rectangle {
                anchors { bottom: parent.bottom; bottomMargin: 10 }
                width: parent.width
                height: Math.max(2, (parent.height - 20) * (place.form - 50) / 50)
                radius: 1
                color: place.form > 80 ? Theme.good : place.form === 80 ? Theme.fair : Theme.faint
            }
        }
    }
}
