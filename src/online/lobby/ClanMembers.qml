import QtQuick
import Dossard

/// Who rides in the player's clan, and the way out of it.
Item {
    id: members

    required property LobbyClan screen

    SectionTitle {
        anchors { left: parent.left; leftMargin: 8; verticalCenter: leave.verticalCenter }
        text: Words.of("txtMembers") + " \u2066" + rows.count + "/10\u2069"
    }
    ActionButton {
        id: leave
        anchors { right: parent.right; top: parent.top }
        implicitHeight: Theme.touch
        kind: ActionButton.Danger
        text: Words.of("txtLeaveClan")
        onClicked: members.screen.OpenConfirmleave()
    }
    ScrollArea {
        id: area
        anchors { left: parent.left; right: parent.right; top: leave.bottom; topMargin: Theme.apart; bottom: parent.bottom }

        Grid {
            id: places
            width: area.width
            columns: area.width < 500 ? 1 : 2       // or nobody's name can be read
            columnSpacing: 12

            Repeater {
                id: rows
                model: members.screen.clanGrid

                LeaguePlayerRow {
                    required property int index
                    required property leagueUserRow modelData
                    width: (area.width - 12 * (places.columns - 1)) / places.columns
                    user: modelData
                    teamFirst: true
                    onClicked: members.screen.OnMemberClick(index)
                }
            }
        }
    }
    ScrollFade { view: area }
}
