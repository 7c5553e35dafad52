import QtQuick
import Dossard

/// Talks with a rider of the team about a new contract.
TalkPage {
    id: page

    title: Words.of("txtNewContract")
    terms: RenewalTermsCard { screen: page.screen as RenewalScreen }
    onAnswered: isAccepted => (screen as RenewalScreen).CloseRenewPopUp(isAccepted)
}
