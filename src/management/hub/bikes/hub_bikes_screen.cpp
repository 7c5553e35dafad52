/*
 * Keeps the page of the club's bikes: the maker under contract, a change of its grade, and the
 * research on parts. Each loader reads the database into members and then emits `filled`, which
 * renews what the page shows. A new contract goes through ShowConfirmarCambioSponsor, which notes
 * the wanted grade, and SignSponsorContractMaterial, which pays for it. Research needs its steps
 * in order, since InvestigarComponente relies on the bike, the part and the mechanics that the two
 * methods before it have stored. Both ways end in CargarSponsorsMaterial, so that the page shows
 * what was really stored.
 */
#include "hub_bikes_screen.h"

#include "bike_material.h"
#include "bike_parts.h"
#include "club_deals.h"
#include "sqlite_control.h"
#include "staff_candidates_screen.h"
#include "staff_specialities.h"

#include <utility>

namespace {

// The places of its windows
constexpr int makersOffer = 1;
constexpr int research = 2;

constexpr int bestQuality = 3;
constexpr int plainBike = 80;

// `bike` counts from 1, as do the parts in the loop below.
ClubBikeState stateOf(Connection& connection, const BikeParts& parts, int bike) {
    ClubBikeState state;
    state.isOpen = parts.isOpen;
    for (const int ability : bikeAbilities(connection, bike)) state.abilities.append(ability);
    state.levels = {parts.levels.begin(), parts.levels.end()};
    state.total = parts.total();
    for (int part = 1; part <= 3; ++part) state.gains.append(partGain(bike, part));
    state.part = parts.researched;
    state.daysLeft = parts.daysLeft;
    state.progress = parts.progress();
    return state;
}

}  // namespace

void HubBikesScreen::OpenMaterial() {
    CargarSponsorsMaterial();
    manager->ChangeWindow(window());
}

void HubBikesScreen::CargarSponsorsMaterial() {
    PatrocinadorMaterialSeleccionado =
        manager->sqLite->CargarPatrocinadoresMaterialContratados(manager->db());
    // Must be read before bikeParts, which works out the parts from the contract and these
    // mechanics together.
    manager->mechanicList = manager->sqLite->GetMechanics(false, manager->db());
    Connection connection(manager->db());
    const auto parts = bikeParts(PatrocinadorMaterialSeleccionado, manager->mechanicList);
    for (int bike = 1; bike <= 3; ++bike) bikes_[bike - 1] = stateOf(connection, parts[bike - 1], bike);
    emit filled();
}

QString HubBikesScreen::cost() const { return manager->salaries.FormatMoney(bikeMakerCost(quality())); }

// The maker

void HubBikesScreen::OpenMaterialSponsor() {
    MostrarPatrocinadoresMaterial();
    manager->ChangeWindow(window(makersOffer));
}

void HubBikesScreen::MostrarPatrocinadoresMaterial() {
    // With an empty list `value(0)` gives a default item instead of failing. A maker's code of 0
    // counts as no offer.
    offer_ = manager->sqLite->GetSponsorsMaterial(manager->db()).value(0);
    if (offered() == 0) manager->tellFailure();
    emit filled();
}

// Each grade adds 5 to the plain bike's 80, so the three reach 85, 90 and 95. Only the last one
// asks for the 10 tokens. The place in the list is the grade less 1, which
// ShowConfirmarCambioSponsor relies on.
QList<BikeQuality> HubBikesScreen::qualities() const {
    constexpr int trust = 10;  // tokens
    QList<BikeQuality> all;
    for (int quality = 1; quality <= bestQuality; ++quality) {
        all.append({quality, plainBike + 5 * quality, manager->salaries.FormatMoney(bikeMakerCost(quality)),
                    quality == bestQuality ? trust : 0});
    }
    return all;
}

// The grades rise, so the last one that passes stays: it is 3 for a club that has the 10 tokens.
// Any contract at all makes every test fail and leaves 0.
int HubBikesScreen::suggested() const {
    int best = 0;
    for (const BikeQuality& offer : qualities()) {
        if (quality() == 0 && manager->hasTokens(offer.tokensNeeded)) best = offer.quality;
    }
    return best;
}

// The parameter hides the method of the same name, so `this->quality()` is the grade under
// contract. Asking for that same grade again does nothing.
void HubBikesScreen::ShowConfirmarCambioSponsor(int quality) {
    const bool isOpen = manager->currentWindow == window(makersOffer) && !changePanel_.isOpen();
    if (!isOpen || quality < 1 || quality > bestQuality || quality == this->quality()) return;
    // The range was checked above, so the index lies between 0 and 2.
    if (!manager->hasTokens(qualities()[quality - 1].tokensNeeded)) return;
    if (manager->isSeasonOver()) return;  // the contract would end tonight
    wantedQuality_ = quality;
    changeCost_ = bikeMakerCost(quality);
    // Finished levels and a research still under way both count as work that the change would
    // cost.
    losesWork_ = std::ranges::any_of(
        bikes_, [](const ClubBikeState& bike) { return bike.total > 0 || bike.part > 0; });
    // Comes before the panel opens, so that it shows the cost and the loss of this grade, not of
    // the one asked about before.
    emit filled();
    // A first contract has nothing to lose, so it is signed without asking.
    this->quality() > 0 ? changePanel_.open() : SignSponsorContractMaterial();
}

void HubBikesScreen::SignSponsorContractMaterial() {
    if (manager->currentWindow != window(makersOffer) || wantedQuality_ == 0) return;
    // Taking the grade out also clears it, so a second press finds 0 and can't pay twice.
    const int quality = std::exchange(wantedQuality_, 0);
    changePanel_.close();
    // Has to be noted now: the steps after the payment read the contract anew, and `quality()` is
    // no longer 0 then.
    const bool isFirst = this->quality() == 0;
    // A day is paid at once, or good bikes could be had for the races only.
    const Price price = {.money = bikeMakerCost(quality),
                         .account = Account::fleetAndMaterial,
                         .isTold = true,
                         .isNeeded = isFirst};
    // Copies the maker and the grade, so the contract doesn't depend on `offer_` or on locals of
    // this method when it is run.
    const auto contract = [=, maker = offered()](Connection& connection) {
        signBikeMaker(connection, maker, quality);
    };
    // A changed grade leads back to the page before. After a first contract EquipClub is asked,
    // and only if it returns false does this screen go back by itself.
    manager->spend(price, contract, [=, this] {
        manager->myBikes = manager->sqLite->GetBikes(manager->db());
        CargarSponsorsMaterial();
        if (!isFirst || !hub().EquipClub()) manager->Back();
    });
}

// Research

void HubBikesScreen::OpenMaterialInvestigation(int bike) {
    // `value` gives a closed bike for a number out of range, so this turns away wrong numbers as
    // well as bikes that the contract doesn't include.
    if (!bikes_.value(bike - 1).isOpen) return;
    researching_ = bike;
    emit filled();
    manager->ChangeWindow(window(research));
}

void HubBikesScreen::OpenMechanicSelection(int part) {
    if (manager->currentWindow != window(research)) return;
    part_ = part;
    RellenarMecanicos();
    mechanicPanel_.open();
}

// The score and the days depend on the mechanic; whether he is done in time is counted from today.
void HubBikesScreen::RellenarMecanicos() {
    mechanics_.clear();
    for (const MechanicItem& mechanic : manager->sqLite->GetMechanics(true, manager->db())) {
        mechanics_.append({StaffPerson::of(*manager, mechanic), researchScore(mechanic),
                           researchDays(mechanic), isResearchInTime(mechanic, manager->day[0])});
    }
    emit filled();
}

// Looks the mechanic up in the list that the panel shows, so the days stored are those that the
// player saw. An unknown code, a closed panel or a research that would outlast the season stops
// it.
void HubBikesScreen::InvestigarComponente(int mechanicCode) {
    const auto isMeant = [&](const Researcher& each) { return each.person.code == mechanicCode; };
    const auto mechanic = std::find_if(mechanics_.begin(), mechanics_.end(), isMeant);
    if (!mechanicPanel_.isOpen() || mechanic == mechanics_.end() || !mechanic->isInTime) return;
    // Reads the days through `mechanic`, which points into `mechanics_`. That list must not be
    // refilled before this has run.
    const auto work = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            startResearch(connection, researching_, part_, mechanic->days, mechanicCode);
        });
    };
    mechanicPanel_.close();
    if (!succeeded(failureOf(work), "InvestigarComponente: ")) return manager->tellFailure();
    CargarSponsorsMaterial();
}

// The kinds of staff count from 1 and the places from 0, hence the 1 taken off.
bool HubBikesScreen::canHireMechanic() const {
    return manager->mechanicList.size() < staffPlaces[static_cast<int>(StaffKind::mechanic) - 1];
}

void HubBikesScreen::HireMechanic() {
    mechanicPanel_.close();
    manager->screen<StaffCandidatesScreen>().ShowStaffToHire(static_cast<int>(StaffKind::mechanic));
}

#include "moc_club_bike_state.cpp"
#include "moc_hub_bikes_screen.cpp"
