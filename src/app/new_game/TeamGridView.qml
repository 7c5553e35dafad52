import QtQuick
import Dossard

/// The teams of a division, and beside them the chosen one at a closer look, with the way on. `teams` is a
/// `TeamGrid`.
Item {
    id: view

    required property TeamGrid teams
    property alias action: brief.action     // the text of the way on
    signal accepted()

    GridView {
        id: grid
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: brief.left; margins: -4; rightMargin: 12; bottomMargin: -Theme.margin }
        bottomMargin: Theme.margin - 4
        model: view.teams.cells
        cellWidth: width / Math.floor(width / 190)
        cellHeight: Math.max((height - bottomMargin) / 6, 84)
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        delegate: TeamGridCell {
            width: grid.cellWidth
            height: grid.cellHeight
            isChosen: index === view.teams.chosen
            onClicked: view.teams.choose(index)
        }
    }
    ScrollMark { view: grid; anchors.rightMargin: -8 }
    TeamBrief {
        id: brief
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        teams: view.teams
        onAccepted: view.accepted()
    }
}
