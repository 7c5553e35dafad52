import QtQuick
import Dossard

/// Talks with a rider about joining the team. Whether the offer is enough he says when it is made.
TalkPage {
    id: page

    title: Words.of("txtTransferTalks")
    costs: TransferCostCard { screen: page.screen }
    terms: HiringTermsCard { screen: page.screen }
    onAnswered: isAccepted => screen.CloseHirePopUp(isAccepted)
}
