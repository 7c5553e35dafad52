import Dossard

/// The bonus that is offered.
TalkMoneyCard {
    caption: Words.of("txtBonus")
    control: talk.bonus
}
