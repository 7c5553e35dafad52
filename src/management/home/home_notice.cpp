/*
 * Judges one side of the club at a time and answers with a notice if something is missing, or with
 * an empty optional. The callers gather the figures and the answers, and may then sort them with
 * `putUrgentFirst`. A notice holds word keys, a count that is already text, and the name of the
 * operation that opens the room. `bikeWork` prepares the rows from which `bikeNotice` makes its
 * answer.
 */
#include "home_notice.h"

#include "bike_parts.h"
#include "club_deals.h"
#include "home_figures.h"
#include "merch_need.h"
#include "rider_records.h"
#include "staff_specialities.h"

#include <algorithm>
#include <numeric>

namespace {

constexpr int bestParts = 15;  // levels of all of a bike's parts at headquarters
constexpr int fewRiders = 20;  // less is too few for a season

/// A kind of staff.
struct StaffJob {
    const char* icon;
    const char* text;
};
// In the same order as `counts` and `staffPlaces`, since `staffNotice` uses one index for all
// three.
constexpr StaffJob staffJobs[] = {
    {"sports", "txtHireTrainer"},          {"build", "txtHireMechanic"},
    {"healing", "txtHirePhysio"},          {"travel_explore", "txtHireScout"},
    {"medical_services", "txtHireDoctor"}, {"psychology", "txtHirePsychologist"},
};

/// By their codes.
constexpr std::array productWords = {"txtJersey", "txtRainJacket", "txtCap",    "txtBottle",
                                     "txtSocks",  "txtShorts",     "txtHelmet", "txtGlasses"};

}  // namespace

// Stable, so both groups keep their own order: calm A, urgent B, calm C, urgent D become B, D, A,
// C.
void putUrgentFirst(QList<HomeNotice>& notices) {
    std::stable_partition(notices.begin(), notices.end(),
                          [](const HomeNotice& notice) { return notice.isUrgent; });
}

std::optional<HomeNotice> debtNotice(int balance, int daysInTheRed) {
    if (balance >= 0) return {};
    // Capped so that the share never passes its own limit: 12 days still read "10/10".
    const int days = std::min(daysInTheRed, mostDaysInTheRed);
    return HomeNotice{"warning", "msgTDiasNegativo", {}, share(days, mostDaysInTheRed), "ShowDebts", true};
}

// An urgent notice counts towards `least`, a calm one towards `squadLimit`. With a `least` of 8, 6
// riders give an urgent "6/8", while 12 riders are only shown against the full squad. The default
// `least` of 0 can't make it urgent.
std::optional<HomeNotice> squadNotice(qsizetype riders, int least) {
    if (riders >= fewRiders) return {};
    const bool isUrgent = riders < least;
    return HomeNotice{
        "group_add", "txtSignMoreRiders", {}, share(riders, isUrgent ? least : squadLimit), "OpenFreeRiders",
        isUrgent};
}

std::optional<HomeNotice> nextSeasonNotice(qsizetype riders) {
    if (riders >= fewRiders) return {};
    return HomeNotice{
        "event_repeat", "txtSignForNextSeason", {}, share(riders, squadLimit), "OpenEndingContracts", true};
}

std::optional<HomeNotice> trainingNotice(const QList<RiderItem>& squad) {
    const auto idle = std::count_if(squad.begin(), squad.end(),
                                    [](const RiderItem& rider) { return rider.Status.CurrentTraining == 0; });
    if (idle == 0) return {};
    return HomeNotice{"fitness_center", "txtTrainRiders", {}, QString::number(idle), "OpenTrainingPlans"};
}

std::optional<HomeNotice> staffNotice(std::span<const qsizetype> counts, const char* opens) {
    // Who has nobody for a job looks for that first, then for a second one, then for a third.
    for (int employed = 0; employed < 3; ++employed) {
        // `counts` may be shorter than `staffJobs`, but not longer, as the index is used there
        // unchecked.
        for (size_t kind = 0; kind < counts.size(); ++kind) {
            // Passes over kinds whose places are all taken. With counts of 1, 0, 2 the first round
            // stops at the second kind and asks for a mechanic.
            if (counts[kind] != employed || employed >= staffPlaces[kind]) continue;
            const StaffJob& job = staffJobs[kind];
            const auto all = std::accumulate(counts.begin(), counts.end(), qsizetype(0));
            return HomeNotice{job.icon, job.text, {}, share(all, staffRoom), opens};
        }
    }
    return {};
}

// Has a value whenever a place is free; `waysOutOfRed` relies on that when it dereferences the
// result.
std::optional<HomeNotice> sponsorNotice(qsizetype sponsors) {
    if (sponsors >= sponsorRoom) return {};
    return HomeNotice{"handshake",    "txtKitPlacesFree", {}, QString::number(sponsorRoom - sponsors),
                      "OpenSponsors", sponsors == 0};
}

int hiredFleets(const TransporteItem& fleets) {
    // 0 marks an empty place, so each comparison adds 0 or 1.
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

std::optional<HomeNotice> gradeNotice(const QList<BikeItem>& bikes) {
    const int grades = std::accumulate(bikes.begin(), bikes.end(), 0,
                                       [](int sum, const BikeItem& bike) { return sum + bike.Gama; });
    const int best = bestBikeGrade * static_cast<int>(bikes.size());
    // Without bikes both sums are 0, so there is no notice. Otherwise a single grade below the
    // best is enough for one.
    if (grades >= best) return {};
    return HomeNotice{"pedal_bike", "txtImproveBikes", {}, share(grades, best), "OpenMaterial", true};
}

std::optional<HomeNotice> merchNotice(const std::optional<MerchNeed>& need) {
    if (!need) return {};
    // A stock of 0 changes the text and leaves the count empty. `at` throws if the product has no
    // word in the table.
    return HomeNotice{.icon = "storefront",
                      .text = need->stock ? "txtNearlySoldOut" : "txtSoldOut",
                      .subject = productWords.at(need->product),
                      .count = need->stock ? QString::number(need->stock) : QString(),
                      .opens = "OpenMerch",
                      .others = need->others};
}

QList<BikeWork> bikeWork(const PatrocinadorMaterialItem& maker, const QList<MechanicItem>& mechanics,
                         const QString& lock) {
    constexpr std::array names = {"txtBiciEstandar", "txtBiciEspecialidadMontana",
                                  "txtBiciEspecialidadContra"};
    QList<BikeWork> work;
    // No maker is chosen, and `bikeNotice` takes the empty list as the sign to ask for one.
    if (maker.Seleccionado < 1) return work;
    const auto bikes = bikeParts(maker, mechanics);
    for (size_t i = 0; i < bikes.size(); ++i) {
        const BikeParts& bike = bikes[i];
        // The names go by position, so a closed bike is skipped without shifting the names of
        // those after it.
        if (!bike.isOpen) continue;
        // Research that goes on shows at least 1 day, even with 0 left, because `isFree` reads 0
        // as no research and would offer the bike for new work.
        work.append({names[i], bike.total() >= bestParts, lock,
                     bike.researched ? std::max(1, bike.daysLeft) : 0, bike.total(), bike.progress()});
    }
    return work;
}

std::optional<HomeNotice> bikeNotice(const QList<BikeWork>& bikes) {
    if (bikes.isEmpty()) return HomeNotice{"pedal_bike", "txtWhoBuildsBikes", {}, {}, "OpenMaterial", true};
    const auto isFree = [](const BikeWork& bike) { return bike.isFree(); };
    // Stays silent while no bike can be worked on. Once one is free, the levels of all are added
    // up, busy ones too: 15, 9 and 12 give "36/45".
    if (std::none_of(bikes.begin(), bikes.end(), isFree)) return {};
    const int levels = std::accumulate(bikes.begin(), bikes.end(), 0,
                                       [](int sum, const BikeWork& bike) { return sum + bike.level; });
    return HomeNotice{"pedal_bike",
                      "txtImproveBikes",
                      {},
                      share(levels, bestParts * static_cast<int>(bikes.size())),
                      "OpenMaterial",
                      true};
}

#include "moc_home_notice.cpp"
