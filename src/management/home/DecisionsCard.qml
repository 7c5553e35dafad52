import QtQuick
import Dossard

/// What the club lacks or could do now. Each line leads to the room where it is decided.
Card {
    id: card

    required property list<homeNotice> decisions
    required property Desk manager
    property int rowHeight: Theme.isSmall ? 48 : 54
    property int leastRows: 3

    padding: 14
    implicitHeight: 38 + Math.max(leastRows, decisions.length) * rowHeight + padding

    caption: Words.of("txtToDecide")
    note: decisions.length || ""

    ListView {
        id: list
        anchors { fill: parent; leftMargin: -8; rightMargin: -8 }
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        interactive: contentHeight > height
        model: card.decisions
        delegate: DecisionRow {
            width: ListView.view.width
            height: card.rowHeight
            manager: card.manager
            isLast: index === card.decisions.length - 1
        }
    }
    ScrollMark { view: list }
    EmptyState {
        anchors.centerIn: parent
        width: Math.min(280, parent.width)
        visible: !card.decisions.length
        icon: "task_alt"
        title: Words.of("txtAllDecided")
        text: Words.of("txtAllDecidedText")
    }
}
