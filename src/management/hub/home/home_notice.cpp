/*
 * Turns counts and contracts into the notices of the home page, working only on what it is handed.
 * Each notice function returns nothing when there is no need to act; otherwise the notice carries
 * an icon, word keys and the name of the operation that opens the right page. For bikes this takes
 * two steps: `bikeWork` sums up the state of each bike, and `bikeNotice` judges that list.
 */
#include "home_notice.h"

#include "home_figures.h"
#include "merch_need.h"
#include "rider_readers.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr int fewRiders = 20;  // less is too few for a season

/// A kind of staff. A club has room for so many of it.
struct StaffJob {
    const char* icon;
    const char* text;
    int places;
};
// In the order of `StaffCounts`: `staffNotice` uses one index for both, so a change here needs the
// same change there.
constexpr StaffJob staffJobs[] = {
    {"sports", "txtHireTrainer", 3},          {"build", "txtHireMechanic", 3},
    {"healing", "txtHirePhysio", 3},          {"travel_explore", "txtHireScout", 1},
    {"medical_services", "txtHireDoctor", 1}, {"psychology", "txtHirePsychologist", 1},
};

/// By their codes.
constexpr std::array productWords = {"txtJersey", "txtRainJacket", "txtCap",    "txtBottle",
                                     "txtSocks",  "txtShorts",     "txtHelmet", "txtGlasses"};

constexpr int bestPart = 5;
constexpr int partsOfBike = 3;
constexpr int timeTrialQuality = 2;  // cheaper contracts come without a time-trial bike

}  // namespace

std::optional<HomeNotice> squadNotice(qsizetype riders) {
    // 19 riders bring the notice, 20 don't.
    if (riders >= fewRiders) return {};
    return HomeNotice{"group_add", "txtSignMoreRiders", {}, share(riders, squadLimit), "OpenMercado"};
}

std::optional<HomeNotice> nextSeasonNotice(qsizetype riders) {
    if (riders >= fewRiders) return {};
    return HomeNotice{
        "event_repeat", "txtSignForNextSeason", {}, share(riders, squadLimit), "OpenNextSeason", true};
}

std::optional<HomeNotice> staffNotice(const StaffCounts& counts) {
    // Who has nobody for a job looks for that first, then for a second one, then for a third.
    for (int employed = 0; employed < 3; ++employed) {
        // Returns at the first match, so there is one staff notice at a time. With 1 trainer, no
        // mechanic and 3 physios the first round already asks for a mechanic; the second trainer
        // has to wait until no kind stands at 0.
        for (size_t kind = 0; kind < counts.size(); ++kind) {
            const StaffJob& job = staffJobs[kind];
            // The second condition leaves out jobs that are full: a scout has one place, so having
            // one ends the search for him in the round for 1.
            if (counts[kind] != employed || employed >= job.places) continue;
            const auto all = std::accumulate(counts.begin(), counts.end(), qsizetype(0));
            return HomeNotice{job.icon, job.text, {}, share(all, staffRoom), "OpenStaff"};
        }
    }
    return {};
}

std::optional<HomeNotice> sponsorNotice(qsizetype sponsors) {
    if (sponsors >= sponsorRoom) return {};
    return HomeNotice{"handshake", "txtKitPlacesFree", {}, share(sponsors, sponsorRoom), "OpenSponsor"};
}

int hiredFleets(const TransporteItem& fleets) {
    // A code of 0 is an empty place. Each comparison counts as 0 or 1, so the sum runs from 0 to
    // 2.
    return (fleets.Transporte1 != 0) + (fleets.Transporte2 != 0);
}

std::optional<HomeNotice> fleetNotice(const TransporteItem& fleets) {
    const int hired = hiredFleets(fleets);
    if (hired == fleetRoom) return {};
    return HomeNotice{"directions_bus",
                      hired ? "txtHireSecondFleet" : "txtHireFleet",
                      {},
                      share(hired, fleetRoom),
                      "OpenTransportes",
                      hired == 0};
}

std::optional<HomeNotice> merchNotice(const std::optional<MerchNeed>& need) {
    if (!need) return {};
    // A stock of 0 changes the text and leaves the number out. The product's code is its index in
    // `productWords`; `at` throws for a code outside 0 to 7.
    return HomeNotice{"storefront", need->stock ? "txtNearlySoldOut" : "txtSoldOut",
                      productWords.at(need->product), need->stock ? QString::number(need->stock) : QString(),
                      "OpenMerch"};
}

double BikeWork::progress() const {
    constexpr double researchTime = 10;  // days
    // 4 days left give 1 - 4 / 10 = 0.6. A bike without research has 0 days left and so stands at
    // 1.
    return 1 - daysLeft / researchTime;
}

QList<BikeWork> bikeWork(const PatrocinadorMaterialItem& maker, bool hasFreeMechanic) {
    // Without a maker under contract the list stays empty, which `bikeNotice` takes as its sign to
    // ask for one.
    if (maker.Seleccionado < 1) return {};
    const auto work = [&](const char* name, int parts, int research, int days) {
        // The levels of frame, gears and wheels are added up: 5 + 5 + 5 reaches the 15 of a
        // finished bike, 5 + 5 + 4 doesn't. This holds as long as no part goes beyond `bestPart`.
        const bool isBest = parts >= bestPart * partsOfBike;
        // A bike is free for research if it can still improve, isn't being worked on and a
        // mechanic has time. Days are passed on only while research runs.
        return BikeWork{name, isBest, !isBest && !research && hasFreeMechanic, research ? days : 0};
    };
    QList<BikeWork> bikes = {
        work("txtBiciEstandar", maker.CuadroEstandar + maker.CambiosEstandar + maker.RuedasEstandar,
             maker.InvestigandoEstandar, maker.DiasRestantesEstandar),
        work("txtBiciEspecialidadMontana", maker.CuadroMontana + maker.CambiosMontana + maker.RuedasMontana,
             maker.InvestigandoMontana, maker.DiasRestantesMontana)};
    if (maker.Seleccionado >= timeTrialQuality) {
        bikes.append(work("txtBiciEspecialidadContra",
                          maker.CuadroContra + maker.CambiosContra + maker.RuedasContra,
                          maker.InvestigandoContra, maker.DiasRestantesContra));
    }
    return bikes;
}

std::optional<HomeNotice> bikeNotice(const QList<BikeWork>& bikes) {
    // Must come before the search below, since `none_of` is true for an empty list and would hide
    // the missing maker.
    if (bikes.isEmpty()) return HomeNotice{"pedal_bike", "txtWhoBuildsBikes", {}, {}, "OpenMaterial", true};
    const auto isFree = [](const BikeWork& bike) { return bike.isFree; };
    // One free bike is enough for the notice, and several still make only one.
    if (std::none_of(bikes.begin(), bikes.end(), isFree)) return {};
    return HomeNotice{"pedal_bike", "txtMechanicFree", {}, {}, "OpenMaterial"};
}

#include "moc_home_notice.cpp"
