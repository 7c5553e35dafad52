import Dossard

/// The bonus that is offered. It costs the club nothing.
TalkMoneyCard {
    caption: Words.of("txtSponsorBonus")
    control: talk.bonus
}
