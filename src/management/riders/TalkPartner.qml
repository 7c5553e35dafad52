import QtQuick
import Dossard

/// The rider at the table: how content he is, and what counts for him.
RiderPortraitCard {
    id: partner

    required property ContractTalk talk

    rider: talk.rider

    GaugeRow {
        width: parent.width
        stacked: true
        text: Words.of("txtSatisfaction")
        value: partner.talk.satisfaction
    }
    GameText {
        width: parent.width
        visible: partner.talk.isFading
        text: Words.of("txtRidersFade")
        color: Theme.accent
        font.pixelSize: Theme.isSmall ? Theme.textSmall : Theme.textBody
        wrapMode: Text.Wrap
    }
    GameText {
        width: parent.width
        text: Words.of("txtTalkRules")
        color: Theme.quiet
        font.pixelSize: Theme.isSmall ? Theme.textSmall : Theme.textBody
        wrapMode: Text.Wrap
    }
}
