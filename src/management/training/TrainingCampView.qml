import QtQuick
import Dossard

/// Plans a training camp: where, who, with which coach and for how long. While one runs, shows how far it is.
ManagerPage {
    id: page

    title: Words.of("txtTrainingCamp")
    above: [
        PagePanel {
            isOpen: page.manager.currentWindow === 17
            CampPlacesPage { screen: page.screen }
        },
        PagePanel {
            isOpen: page.manager.currentWindow === 16
            CampSquadPage { screen: page.screen }
        },
        StaffRenewalDialog {
            panel: page.screen.renewTween
            text: Words.of("txtContractTooShort")
            member: page.screen.member
            cost: page.screen.renewalCost
            onPaidWithToken: page.screen.RenewCampStaffToken()
            onPaidWithVideo: page.screen.RenewCampStaffAd()
        }
    ]

    Row {
        id: choices
        readonly property real room: width - 2 * spacing
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: terms.top; bottomMargin: Theme.gap }
        spacing: Theme.gap

        CampPlaceCard { width: Math.round(choices.room * 0.38); height: parent.height; screen: page.screen }
        CampRidersCard { width: Math.round(choices.room * 0.32); height: parent.height; screen: page.screen }
        CampTrainersCard { width: Math.floor(choices.room * 0.3); height: parent.height; screen: page.screen }
    }
    Card {
        id: terms
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: (Theme.isSmall ? 48 : 56) + 2 * padding

        CampTerms { anchors.fill: parent; visible: !page.screen.isRunning; screen: page.screen }
        CampProgress { anchors.fill: parent; visible: page.screen.isRunning; screen: page.screen }
    }
}
