import QtQuick
import Dossard

/// The club's trainers, mechanics and physios, side by side.
ManagerPage {
    id: page

    required property StaffScreen screen

    manager: screen.manager
    title: Words.of("txtStaff")
    above: [
        StaffRenewalDialog {
            panel: page.screen.renewTween
            manager: page.manager
            member: page.screen.member
            cost: page.screen.renewalCost
            usable: page.manager.tokens > 0
            onPaidWithToken: page.screen.RenewStaffToken()
            onPaidWithVideo: page.screen.RenewStaffAd()
        },
        StaffDismissalDialog {
            panel: page.screen.fireTween
            member: page.screen.member
            onAccepted: page.screen.FireStaff()
        }
    ]

    Row {
        id: kinds
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: 3

            StaffKindCard {
                required property int index
                width: (kinds.width - 2 * kinds.spacing) / 3
                height: kinds.height
                screen: page.screen
                kind: index + 1
                members: [page.screen.trainers, page.screen.mechanics, page.screen.physios][index]
            }
        }
    }
}
