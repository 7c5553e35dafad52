import QtQuick
import Dossard

/// Plans a training camp: where, who, with which coach and for how long. While one runs, shows how far it is.
ManagerPage {
    id: page

    required property TrainingCampScreen screen

    manager: screen.manager
    title: Words.of("txtTrainingCamp")
    above: [
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(2)
            CampPlacesPage { screen: page.screen }
        },
        PagePanel {
            isOpen: page.manager.pageWindow === page.screen.window(1)
            CampSquadPage { screen: page.screen }
        },
        StaffRenewalDialog {
            panel: page.screen.renewTween
            text: Words.of("txtContractTooShort")
            manager: page.manager
            member: page.screen.member
            cost: page.screen.renewalCost
            onPaidWithToken: page.screen.RenewCampStaffToken()
            onPaidWithVideo: page.screen.RenewCampStaffAd()
        }
    ]

    CampChoices {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: terms.top; bottomMargin: Theme.gap }
        screen: page.screen
        trainers: page.screen.trainers
    }
    Card {
        id: terms
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: (Theme.isSmall ? 48 : 56) + 2 * padding

        CampTerms { anchors.fill: parent; visible: !page.screen.isRunning; screen: page.screen }
        CampProgress { anchors.fill: parent; visible: page.screen.isRunning; screen: page.screen }
    }
}
