import Dossard

/// The salary that is offered, with a mark at what the rider hopes for.
TalkMoneyCard {
    caption: Words.of("txtSalary")
    note: width > 180 ? Words.of("txtPerSeason") : ""
    control: talk.salary
    contract: talk.contractSalary
    desired: talk.desiredSalary
}
