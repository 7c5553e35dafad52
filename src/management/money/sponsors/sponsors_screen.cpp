#include "sponsors_screen.h"

#include "kit_design.h"
#include "log.h"
#include "sponsor_offer_list.h"
#include "sqlite_control.h"

void SponsorsScreen::OpenSponsors() {
    manager->ChangeWindow(window());
    FillSponsors();
}

void SponsorsScreen::FillSponsors() {
    places_ = {};
    selectedSponsor_ = {};
    const QList<SponsorItem> sponsors = manager->sqLite->LoadContractedSponsors(manager->db());
    for (const SponsorItem& sponsor : sponsors) places_.at(sponsor.TipoPatrocinador - 1) = sponsor;
    if (!sponsors.isEmpty()) {
        Log::write("Load Sponsor " + QString::number(sponsors.first().TipoPatrocinador));
        LoadSelectedSponsor(sponsors.first().CodigoSponsor);
    }
    mannequin_.wear(manager->clubItem);
    mannequin_.UpdateManiqui(codes());
    emit filled();
}

void SponsorsScreen::LoadSelectedSponsor(int sponsorCode) {
    selectedSponsor_ = manager->sqLite->LoadSelectedSponsor(manager->db(), sponsorCode);
    emit filled();
}

void SponsorsScreen::SwitchSponsor(int type) {
    if (const int code = places_.at(type - 1).CodigoSponsor) {
        LoadSelectedSponsor(code);
    } else {
        manager->screen<SponsorOfferList>().OpenContractSponsor(type);
    }
}

QList<SpData> SponsorsScreen::places() const {
    QList<SpData> places;
    for (const int code : codes()) places.append({code != 0, code});
    return places;
}

QList<int> SponsorsScreen::codes() const {
    QList<int> codes;
    for (const SponsorItem& sponsor : places_) codes.append(sponsor.CodigoSponsor);
    return codes;
}

QList<int> SponsorsScreen::daysLeft() const {
    QList<int> days;
    for (const SponsorItem& sponsor : places_) days.append(sponsor.DiaFinContrato);
    return days;
}

QString SponsorsScreen::wearer() const {
    KitDesign kit;
    kit.wornBy(manager->squadList, manager->sex);
    return kit.riders().value(0);
}

SponsorDeal SponsorsScreen::contract() const {
    if (chosen() < 0) return {};
    return SponsorDeal::of(selectedSponsor_, selectedSponsor_.Nivel, manager->salaries);
}

#include "moc_sponsors_screen.cpp"
