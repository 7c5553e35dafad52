import QtQuick
import Dossard

/// A named gauge with its number: in one line, or `stacked` with the bar below.
Item {
    id: row

    property string text
    property real value
    property alias color: gauge.color
    property string number: Math.floor(value)     // like every ability and state
    property bool stacked: false

    implicitWidth: 300
    implicitHeight: stacked ? 32 : Theme.isSmall ? 27 : 31

    TightText {
        id: label
        anchors.left: parent.left
        width: row.stacked ? parent.width - figure.width - 3 : parent.width * 0.45 - Theme.gapSmall
        height: row.stacked ? 20 : parent.height
        text: row.text
        color: row.stacked ? Theme.text : Theme.quiet
    }
    NumberText {
        id: figure
        anchors { right: parent.right; verticalCenter: label.verticalCenter }
        width: row.stacked ? implicitWidth : 36
        text: row.number
        color: row.stacked ? Theme.quiet : Theme.text
        font.weight: row.stacked ? Font.Normal : Font.DemiBold
    }
    Gauge {
        id: gauge
        anchors {
            left: row.stacked ? parent.left : label.right
            right: row.stacked ? parent.right : figure.left
            bottom: row.stacked ? parent.bottom : undefined
            verticalCenter: row.stacked ? undefined : parent.verticalCenter
            leftMargin: row.stacked ? 0 : Theme.gapSmall
            rightMargin: row.stacked ? 0 : Theme.gapSmall
        }
        value: row.value
    }
}
