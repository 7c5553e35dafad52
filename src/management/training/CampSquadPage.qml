import QtQuick
import Dossard

/// Chooses the riders of a training camp among those who are free.
ManagerPage {
    id: page

    required property CampPlan screen
    property bool showsAway: false      // also riders who can't come

    manager: screen.manager
    title: Words.of("txtCampRiders")

    Card {
        anchors.fill: parent
        padding: 4

        RiderList {
            anchors { left: parent.left; right: parent.right; top: parent.top; bottom: footer.top }
            rows: page.screen.squad
            shows: ["tick", "morale", "condition", "form"]
            sortedBy: page.screen.lastOrder
            descending: page.screen.lastAsc
            onSortAsked: order => page.screen.ReorderCampSquad(order)
            showsStatus: page.showsAway
            locksAway: page.showsAway
            onPicked: index => page.screen.SelectCampRider(index)
            empty: EmptyState {
                icon: "groups"
                title: Words.of("txtNobodyToTrain")
                text: Words.of("txtNobodyToTrainText")
            }
        }
        Item {
            id: footer
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.gap - 4 }
            height: 48 + Math.max(Theme.apart, Theme.gap - 4)

            GameText {
                anchors { left: parent.left; verticalCenter: accept.verticalCenter }
                text: Words.with("txtRidersChosen", page.screen.chosenCount)
                color: Theme.quiet
                font.pixelSize: Theme.textLarge
            }
            ActionButton {
                id: accept
                anchors { right: parent.right; bottom: parent.bottom }
                width: 260
                kind: ActionButton.Next
                icon: "done"
                text: Words.of("txtAccept")
                onClicked: page.screen.AcceptRidersForCamp()
            }
        }
    }
}
