/*
 * Turns a scout's journey into young riders. While he is away, his row holds the journey as a
 * text, which the nightly step reads back and acts on when one day is left. Each find then gets a
 * bonus of its own, drawn from the scout's rating, and is stored as a new rider. The speciality
 * looked for decides how many finds there are, and names them in the message to the player.
 */
#include "scout_journey.h"

#include "career_change.h"
#include "inbox_messages.h"
#include "milestone_counters.h"
#include "new_rider.h"
#include "numbers.h"
#include "random.h"
#include "rider_creation.h"
#include "staff_records.h"

namespace {

/// By speciality; 0 is any. The rarer they are, the fewer he finds.
constexpr std::array finds = {3, 2, 1, 1, 2, 2, 1, 1, 3, 3};
// Has the same index as `finds`, so both need an entry for each speciality; `at` throws beyond the
// end.
constexpr std::array specialityWords = {"txtRandom",    "txtContra",   "txtLider21", "txtLider7",
                                        "txtEscalador", "txtSprinter", "txtPaves",   "txtClasicas",
                                        "txtCombativo", "txtRodador"};

/// What a find has on top of every skill: every fifth one is a talent. Good scouts find better riders.
int drawBonus(const ScoutItem& scout, int speciality) {
    constexpr float goodScout = 71;
    const double rating = scout.Media;
    Random& random = Random::source();
    const bool isTalent = random.below(5) == 0;
    double least = isTalent ? 2 : 1;
    double most = isTalent ? 3.1 : 2.1;
    // For a scout rated 80, ordinary finds draw from 5 to 7.6 and talents from 7.5 to 10.1. Below
    // the limit the ranges are 1 to 2.1 and 2 to 3.1, whatever his rating.
    if (scout.Media >= goodScout) {
        least = (rating - 65) / (isTalent ? 2 : 3);
        most = (rating - (isTalent ? 60 : 65)) / 2 + 0.1;
    }
    const int bonus = static_cast<int>(Numbers::roundHalfEven(random.real(least, most)));
    return speciality == scout.Spec ? bonus + scout.SpecAbility : bonus;
}

}  // namespace

bool isJourneyInTime(int today) { return today + scoutJourneyDays <= CareerChange::lastDay; }

QString journeyText(const OjeoItem& journey) {
    // The dash separates the parts, so none of them may be negative: a region of -1 would be read
    // back as 0.
    return QString("%1-%2-%3-%4")
        .arg(journey.Categoria)
        .arg(journey.especialidad)
        .arg(journey.Nacion)
        .arg(journey.Region);
}

OjeoItem journeyOf(const QString& text) {
    const QStringList parts = text.split('-');
    // A missing part or one that isn't a number becomes 0, so any text can be read without a check
    // before.
    const auto part = [&](int place) { return parts.value(place).toInt(); };
    return {.Categoria = part(0), .Nacion = part(2), .Region = part(3), .especialidad = part(1)};
}

void GenerarOjeo(Connection& connection, const ScoutItem& scout, const OjeoItem& journey) {
    for (int found = 0; found < finds.at(journey.especialidad); ++found) {
        const RiderWish wish{.country = journey.Nacion,
                             .region = journey.Region,
                             .speciality = journey.especialidad,
                             .type = journey.Categoria,
                             .bonus = drawBonus(scout, journey.especialidad)};
        insertRider(connection, makeRider(connection, wish), wish.type);
    }
}

void ActualizarOjeos(Connection& connection, const CareerDay& today) {
    Statement row = connection.query(
        "SELECT Name, Media, Spec, SpecAbility, StatusType, StatusDays FROM Scout WHERE Jugador = 1"
        " ORDER BY ScoutCode LIMIT 1");
    if (!row.next()) return;
    ScoutItem scout;
    row.into(scout.Name, scout.Media, scout.Spec, scout.SpecAbility, scout.StatusType, scout.StatusDays);
    const OjeoItem journey = journeyOf(scout.StatusType);
    // The text of a scout who isn't on a journey gives category 0, so that his last day in another
    // status brings no riders.
    if (scout.StatusDays != 1 || journey.Categoria == 0) return;
    GenerarOjeo(connection, scout, journey);
    countMilestone(connection, Milestone::scoutingFinished, 1);
    postMessage(connection, {.title = "msgTFinOjeo",
                             .body = "msgCFinOjeo",
                             .sender = scout.Name,
                             .day = today.day + 1,
                             .season = today.season,
                             .values = {journey.Categoria == 1 ? "sub 23" : "sub 18",
                                        specialityWords.at(journey.especialidad)}});
}
