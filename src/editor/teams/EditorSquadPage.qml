import QtQuick
import Dossard

/// A team and its riders. A press on a rider opens him.
Page {
    id: page

    required property EditorControl screen
    readonly property TeamEditor team: screen.teams

    title: team.teamName
    onBack: screen.Back()

    Connections {
        target: page.team
        function onOpenedAnew() { list.toTop() }
    }
    ClubGround {
        id: club
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 216 : 280
        color1: page.team.kit.maillot1

        CardStack {
            anchors.margins: Theme.margin
            spacing: Theme.isSmall ? 8 : 16

            DesignedKit {
                anchors.horizontalCenter: parent.horizontalCenter
                width: Theme.isSmall ? 100 : 214
                kit: page.team.kit
                shorts: page.team.kit.cStyle
            }
            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: page.team.teamName
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
            Row {
                anchors.left: parent.left
                spacing: 10
                Flag { anchors.verticalCenter: parent.verticalCenter; width: 32; country: page.team.country }
                GameText { text: page.team.teamAbb; color: Theme.quiet; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
            }
            actions: ActionButton {
                width: parent.width
                kind: ActionButton.Next
                icon: "checkroom"
                text: Words.of("txtNameAndKit")
                onClicked: page.team.BtnEditTeam()
            }
        }
    }
    Card {
        anchors { left: club.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: page.team.squad
            showsStatus: false
            sortedBy: page.team.lastOrder
            descending: page.team.lastAsc
            onSortAsked: order => page.team.ReorderSquad(order)
            onPicked: index => page.screen.rider.EditRider(page.team.riderAt(index))
            action: IconButton {
                property riderRow rider
                icon: "delete"
                spoken: Words.of("txtDelete")
                onClicked: page.screen.rider.DeleteRider(rider.code)
            }
        }
    }

    above: Item {
        anchors.fill: parent

        GameDialog {
            panel: page.screen.rider.deleteRiderTween
            icon: "delete"
            kind: ActionButton.Danger
            title: Words.with("txtDeleteRider", page.screen.rider.doomedRider)
            text: Words.of("txtDeleteRiderText")
            accept: Words.of("txtDelete")
            decline: Words.of("txtCancel")
            onAccepted: page.screen.rider.ConfirmDeleteRider()
        }
        GameDialog {
            panel: page.screen.rider.tooFewRiders
            icon: "groups"
            kind: ActionButton.Plain
            title: Words.of("txtTwentyRiders")
            text: Words.of("txtTwentyRidersText")
            accept: Words.of("txtClose")
            onAccepted: page.screen.rider.CancelDeleteRider()
        }
    }
}
