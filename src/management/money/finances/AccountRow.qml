import QtQuick
import Dossard

/// A line of the books: what it moved today and in the whole season. Its sign has the colour of its part of the bar.
Item {
    id: row

    property string icon
    property string text
    required property accountFigure figure
    property color color
    property real columnWidth       // of a column of money
    property bool hasWeek: false    // between today and the season
    readonly property bool isEmpty: figure.share === 0
    readonly property int textSize: height > 60 ? Theme.textLarge : Theme.textBody

    Rectangle {
        width: parent.width
        height: 1
        color: Theme.line
        opacity: 0.6
    }
    Icon {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        name: row.icon
        size: row.height > 60 ? 28 : Math.min(22, row.height - 4)
        color: row.isEmpty ? Theme.faint : row.color
    }
    TightText {
        anchors { left: sign.right; leftMargin: Theme.isSmall ? 8 : 12; right: percent.left; rightMargin: Theme.isSmall ? 4 : Theme.gapSmall }
        height: parent.height
        text: row.text
        wrapMode: LayoutMirroring.enabled && row.height < 32 ? Text.NoWrap : Text.WordWrap       // Arabic lines are higher
        maximumLineCount: 2
        lineHeight: 0.85
        color: row.isEmpty ? Theme.quiet : Theme.text
        font.pixelSize: row.textSize
    }
    NumberText {
        id: percent
        anchors.right: todayFigure.left
        width: row.hasWeek && Theme.isSmall ? 0 : Theme.isSmall ? 44 : 64
        visible: width > 0
        height: parent.height
        text: row.isEmpty ? "" : Words.percent(100 * row.figure.share)
        color: Theme.quiet
        font.pixelSize: row.textSize
        font.weight: Font.Normal
    }
    NumberText {
        id: todayFigure
        anchors { right: parent.right; rightMargin: (row.hasWeek ? 2 : 1) * row.columnWidth }
        width: row.columnWidth
        height: parent.height
        text: row.figure.today
        color: text === "0" ? Theme.faint : Theme.quiet
        font.pixelSize: row.textSize
        font.weight: Font.Normal
    }
    NumberText {
        anchors { right: parent.right; rightMargin: row.columnWidth }
        width: row.columnWidth
        height: parent.height
        visible: row.hasWeek
        text: row.figure.week
        color: text === "0" ? Theme.faint : Theme.quiet
        font.pixelSize: row.textSize
        font.weight: Font.Normal
    }
    NumberText {
        anchors.right: parent.right
        width: row.columnWidth
        height: parent.height
        text: row.figure.season
        color: text === "0" ? Theme.faint : Theme.text
        font.pixelSize: row.textSize
    }
}
