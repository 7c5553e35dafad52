/*
 * Writes teams, riders and race points from outside into the game's database, and fills in what
 * their source left out. A value of 0, or a kit part out of its range, counts as not told and is
 * drawn or set here. A rider takes three steps: `CompleteRider` first, since the two inserts store
 * what it has worked out.
 */
#include "import_writers.h"

#include "club_records.h"
#include "database_files.h"
#include "kit_patterns.h"
#include "name_lookups.h"
#include "new_rider.h"
#include "race_records.h"
#include "random.h"
#include "rating_weights.h"
#include "rider_body.h"
#include "rider_creation.h"
#include "rider_sheet.h"
#include "skills.h"

#include <QColor>

namespace {

// Only the hue is drawn; saturation and brightness are fixed. The result has six capital digits
// without the '#' that `name` puts in front, which is the form `dress` keeps.
QString anyColour() {
    return QColor::fromHsv(Random::source().between(0, 359), 190, 200).name().mid(1).toUpper();
}

void dress(TeamItem& team) {
    if (team.Maillot < 0 || team.Maillot >= KitPatterns::jerseys)
        team.Maillot = Random::source().below(KitPatterns::jerseys);
    if (team.Culotte < 0 || team.Culotte >= KitPatterns::shorts)
        team.Culotte = Random::source().below(KitPatterns::shorts);
    // "#1a2b3c" is kept as "1a2b3c". "F00" is replaced, though QColor would take it with a '#',
    // because only six digits pass.
    for (QString* colour : {&team.M1, &team.M2, &team.C1, &team.C2}) {
        if (colour->startsWith('#')) colour->remove(0, 1);
        if (colour->size() != 6 || !QColor::isValidColor('#' + *colour)) *colour = anyColour();
    }
}

}  // namespace

bool ImportWriters::InsertPoint(const RaceItem& point, int raceCode) {
    // The race's code is part of the table's name, which SQL can't bind as a parameter. Being an
    // UPDATE, it adds no row for an unknown `Code`.
    return succeeded(store(defaultDBPath, QString("UPDATE X%1 SET Km = ? WHERE Code = ?").arg(raceCode),
                           point.Km, point.Code));
}

bool ImportWriters::InsertTeam(TeamItem team) {
    return attempt([&] {
        Connection world(defaultDBPath);
        constexpr int secondDivision = 2;
        if (team.Category == 0) team.Category = secondDivision;
        // The country has to be settled before the region and the manager's name, which are both
        // chosen by it.
        if (team.Country == 0) team.Country = drawCountry();
        team.Region = regionIn(world, team.Country, team.Region);
        dress(team);
        const PersonName manager = anyPersonName(world, cultureOfCountry(world, team.Country));
        world.run(
            "INSERT INTO Team (TeamCode, Name, Abb, Category, Level, Country, Region, Maillot, M1, M2, "
            "Culotte,"
            " C1, C2, ManagerName, ManagerSurname) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
            team.TeamCode, team.Name, team.Abb, team.Category, team.Level, team.Country, team.Region,
            team.Maillot, team.M1, team.M2, team.Culotte, team.C1, team.C2, manager.first, manager.last);
    });
}

bool ImportWriters::CompleteRider(RiderItem& rider) {
    return attempt([&] {
        Connection world(defaultDBPath);
        constexpr int youngest = 18, oldest = 29;
        // `rider` is overwritten as a whole next, so this copy is what the later lines restore the
        // told values from.
        const RiderItem told = rider;
        rider = riderFromSheet(world,
                               {.Nombre = told.Name,
                                .Apellido = told.Surname,
                                .Edad = told.Age > 0 ? told.Age : Random::source().between(youngest, oldest),
                                .Equipo = told.TeamCode,
                                .Pais = told.Country > 0 ? told.Country : drawCountry(),
                                .Stats = told.Stats});
        rider.RiderCode = told.RiderCode;
        rider.Region = regionIn(world, rider.Country, told.Region);
        // A trait of 0 wasn't told and keeps what `riderFromSheet` gave.
        for (const auto trait : traits) {
            if (told.Stats.*trait > 0) rider.Stats.*trait = told.Stats.*trait;
        }
        if (told.Spec >= 1 && told.Spec <= 9) {
            rider.Spec = told.Spec;
            // Drawn again, now that the rider has the told speciality.
            drawBody(rider, isWomens(world));
        }
        if (told.Average > 0) rider.Average = told.Average;
        // Comes last, as it needs the final speciality and average. The cut potential may fall
        // below the average: with 74.6 and 74.9 it would be 74, so 74.6 is stored.
        rider.AveragePot = std::max(
            rider.Average, static_cast<float>(std::trunc(potentialRatingOf(rider.Stats, rider.Spec))));
    });
}

bool ImportWriters::InsertRiderPersonal(const RiderItem& rider) {
    return attempt([&] {
        // In a transaction, so a failure leaves no half-stored rider.
        inTransaction(defaultDBPath, [&](Connection& world) { insertSenior(world, rider, rider.RiderCode); });
    });
}

bool ImportWriters::InsertRiderStats(int riderCode, const StatItem& stats) {
    QStringList places = {"?"};
    QList<SqlValue> values = {riderCode};
    // Each ability is followed by its potential, then come the traits. The first "?" stands for
    // the rider's code, and the loop below adds one for each further value.
    for (const Skill& skill : skills) values << stats.*skill.value << stats.*skill.potential;
    for (const auto trait : traits) values << stats.*trait;
    while (places.size() < values.size()) places << "?";
    // The table has these columns alone, in this order.
    const QString sql = "INSERT INTO RiderStats VALUES (" + places.join(", ") + ')';
    return attempt([&] { Connection(defaultDBPath).runAll(sql, values); });
}
