import QtQuick
import Dossard

/// Talks with a rider about joining the team. Whether the offer is enough he says when it is made.
TalkPage {
    id: page

    readonly property HiringScreen talk: screen as HiringScreen

    title: Words.of("txtTransferTalks")
    costs: TransferCostCard { screen: page.talk }
    terms: HiringTermsCard { screen: page.talk }
    onAnswered: isAccepted => talk.CloseHirePopUp(isAccepted)
}
