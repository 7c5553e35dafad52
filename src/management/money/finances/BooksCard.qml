import QtQuick
import Dossard

/// One side of the books: its total, the bar of its money, and the accounts that share the height below.
Card {
    id: card

    property string title
    property var accounts: []       // [icon, name], in the order of the books
    property list<accountFigure> figures
    required property booksSide total
    property color color
    property bool hasWeek: false    // between today and the season
    readonly property int columnWidth: hasWeek ? (Theme.isSmall ? 72 : 108) : Theme.isSmall ? 76 : 108
    // The larger an account, the stronger its colour
    readonly property var colors: {
        const ranks = figures.map(figure => figures.filter(other => other.share > figure.share).length)
        return ranks.map(rank => Theme.mix(card.color, Theme.card, Math.min(0.6, rank * 0.14)))
    }

    // A column's heading or its total
    component Figure: NumberText {
        property int column             // from the right
        anchors { right: parent.right; rightMargin: column * card.columnWidth }
        width: card.columnWidth
        height: parent.height
        color: Theme.quiet
        fits: true
        font.pixelSize: Theme.textSmall + 1
        font.weight: Font.Normal
    }

    Item {
        id: head
        anchors { left: parent.left; right: parent.right }
        height: Theme.isSmall ? 26 : 34

        SectionTitle { anchors { left: parent.left; verticalCenter: parent.verticalCenter } text: card.title }
        Figure { column: card.hasWeek ? 2 : 1; leftPadding: 6; text: card.total.today; font.pixelSize: Theme.textLarge }
        Figure { column: 1; visible: card.hasWeek; leftPadding: 6; text: card.total.week; font.pixelSize: Theme.textLarge }
        Figure {
            leftPadding: 6          // large sums stay apart
            text: card.total.season
            color: card.color
            font.pixelSize: Theme.isSmall ? (card.hasWeek ? 16 : 18) : Theme.textHuge
            font.weight: Font.Bold
        }
    }
    MoneyBar {
        id: bar
        anchors { left: parent.left; right: parent.right; top: head.bottom; topMargin: 4 }
        height: Theme.isSmall ? 24 : 48
        accounts: card.accounts
        figures: card.figures
        colors: card.colors
        size: card.total.size
    }
    Item {
        id: headings
        anchors { left: parent.left; right: parent.right; top: bar.bottom; topMargin: Theme.isSmall ? 2 : 10 }
        height: Theme.isSmall ? 18 : 26

        Figure { column: card.hasWeek ? 2 : 1; text: Words.of("txtToday") }
        Figure { column: 1; visible: card.hasWeek; text: Words.of("txtWeek") }
        Figure { leftPadding: card.hasWeek ? 0 : 6; text: Words.of("txtSeason") }
    }
    Column {
        id: lines
        anchors { left: parent.left; right: parent.right; top: headings.bottom; bottom: parent.bottom }

        Repeater {
            model: card.accounts

            AccountRow {
                required property int index
                required property var modelData

                width: lines.width
                height: lines.height / card.accounts.length
                icon: modelData[0]
                text: Words.of(modelData[1])
                figure: card.figures[index]
                color: card.colors[index]
                columnWidth: card.columnWidth
                hasWeek: card.hasWeek
            }
        }
    }
}
