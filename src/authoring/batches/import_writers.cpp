#include "import_writers.h"

#include "club_records.h"
#include "race_records.h"
#include "rider_records.h"
#include "skills.h"

bool ImportWriters::InsertPoint(const RaceItem& point, int raceCode) {
    return succeeded(store(defaultDBPath, QString("UPDATE X%1 SET Km = ? WHERE Code = ?").arg(raceCode),
                           point.Km, point.Code));
}

bool ImportWriters::InsertTeam(const TeamItem& team) {
    return succeeded(store(defaultDBPath,
                           "INSERT INTO Team (TeamCode, Name, Abb, Category, Level, Country, Region)"
                           " VALUES (?, ?, ?, ?, ?, ?, ?)",
                           team.TeamCode, team.Name, team.Abb, team.Category, team.Level, team.Country,
                           team.Region));
}

bool ImportWriters::InsertRiderPersonal(const RiderItem& rider) {
    return succeeded(
        store(defaultDBPath,
              "INSERT INTO Rider (RiderCode, Name, Surname, Age, Country, Region, TeamCode, Spec, Average)"
              " VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)",
              rider.RiderCode, rider.Name, rider.Surname, rider.Age, rider.Country, rider.Region,
              rider.TeamCode, rider.Spec, rider.Average));
}

bool ImportWriters::InsertRiderStats(int riderCode, const StatItem& stats) {
    QStringList places = {"?"};
    QList<SqlValue> values = {riderCode};
    for (const Skill& skill : skills) values << stats.*skill.value << stats.*skill.potential;
    for (const auto trait : traits) values << stats.*trait;
    while (places.size() < values.size()) places << "?";
    // The table has these columns alone, in this order.
    const QString sql = "INSERT INTO RiderStats VALUES (" + places.join(", ") + ')';
    return succeeded(failureOf([&] { Connection(defaultDBPath).runAll(sql, values); }));
}
