import QtQuick
import Dossard

/// The club's sponsors on its jersey, and the contract of the chosen one. A free place leads to its offers.
ManagerPage {
    id: page

    readonly property bool hasSponsor: screen.chosen >= 0

    title: Words.of("txtSponsors")

    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: detail.left; rightMargin: Theme.gap }
        padding: 1

        SponsorJersey {
            anchors { left: parent.left; right: mannequin.left; rightMargin: -mannequin.free; top: parent.top; bottom: parent.bottom; topMargin: Theme.gap }
            screen: page.screen
        }
        Picture {
            id: mannequin
            readonly property real free: width * 0.2        // on both sides of it
            anchors { right: parent.right; rightMargin: Theme.gap - free; top: parent.top; bottom: parent.bottom; margins: Theme.gap }
            width: height * 96 / 172
            path: page.screen.mannequin.front
        }
    }
    Card {
        id: detail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side

        CardStack {
            visible: page.hasSponsor

            SponsorHead { width: parent.width; code: page.screen.contract.code; name: page.screen.contract.name }
            SponsorTerms { width: parent.width; contract: page.screen.contract }
        }
        EmptyState {
            anchors.centerIn: parent
            width: parent.width
            visible: !page.hasSponsor
            icon: "handshake"
            title: Words.of("txtNoSponsor")
            text: Words.of("txtNoSponsorText")
        }
    }
}
