#include "world_check.h"

#include "database_files.h"
#include "day_phase.h"
#include "foreign_world.h"
#include "rating_weights.h"
#include "salary_rules.h"
#include "skills.h"
#include "sponsor_money.h"
#include "sql_connection.h"

#include <QColor>

#include <cmath>
#include <numeric>

namespace {

/// `offenders` gives a row for each thing that breaks the rule; its first column says which.
struct Rule {
    const char* fault;
    const char* offenders;
};

constexpr Rule rules[] = {
    // Codes that point at nothing
    {"region of no country",
     "SELECT Codigo FROM Regiones WHERE Nacion NOT IN (SELECT CountryCode FROM Countries)"},
    {"region without a name",
     "SELECT Codigo FROM Regiones WHERE Codigo NOT IN (SELECT RegionCode FROM Region)"},
    {"team whose region is not in its country",
     "SELECT Name FROM Team WHERE NOT EXISTS"
     " (SELECT * FROM Regiones WHERE Codigo = Team.Region AND Nacion = Team.Country)"},
    {"rider whose region is not in his country",
     "SELECT Name || ' ' || Surname FROM Rider WHERE NOT EXISTS"
     " (SELECT * FROM Regiones WHERE Codigo = Rider.Region AND Nacion = Rider.Country)"},
    {"rider of no team",
     "SELECT Name || ' ' || Surname FROM Rider WHERE TeamCode <> 1000 AND TeamCode NOT IN"
     " (SELECT TeamCode FROM Team)"},
    {"skills or contract of nobody",
     "SELECT RiderCode FROM (SELECT RiderCode FROM RiderStats UNION SELECT RiderCode FROM RiderContract)"
     " WHERE RiderCode NOT IN (SELECT RiderCode FROM Rider)"},
    {"race in no country", "SELECT Name FROM Races WHERE Country NOT IN (SELECT CountryCode FROM Countries)"},

    // Teams
    {"number of teams other than 18 and 22",
     "SELECT Category FROM Team GROUP BY Category"
     " HAVING count(*) <> CASE Category WHEN 1 THEN 18 WHEN 2 THEN 22 END"},
    {"team code other than 1 to 40", "SELECT TeamCode FROM Team WHERE TeamCode NOT BETWEEN 1 AND 40"},
    {"name or abbreviation that two teams have",
     "SELECT Name FROM Team GROUP BY Name HAVING count(*) > 1 UNION ALL"
     " SELECT Abb FROM Team GROUP BY Abb HAVING count(*) > 1"},
    {"abbreviation without three letters", "SELECT Name FROM Team WHERE Abb NOT GLOB '[A-Z][A-Z][A-Z]'"},
    {"team without a manager", "SELECT Name FROM Team WHERE ManagerName = '' OR ManagerSurname = ''"},
    {"kit that nobody can sew",
     "SELECT Name FROM Team WHERE Maillot NOT BETWEEN 0 AND 9 OR Culotte NOT BETWEEN 0 AND 6"
     " OR M1 || M2 || C1 || C2 GLOB '*[^0-9A-F]*' OR length(M1) + length(M2) + length(C1) + length(C2) <> "
     "24"},
    // A team that the player founds takes the place of one of these.
    {"big team in a small one's place",
     "SELECT Name FROM Team WHERE TeamCode IN (25, 29, 30, 31, 33, 34, 35, 36, 37, 38, 39) AND (Category = 1"
     " OR Level >= (SELECT avg(Level) FROM Team WHERE Category = 2))"},
    {"division without tension",
     "SELECT 'promotion' WHERE (SELECT max(Level) FROM Team WHERE Category = 2) <"
     " (SELECT min(Level) FROM Team WHERE Category = 1)"
     " UNION ALL SELECT 'distance' WHERE (SELECT avg(Level) FROM Team WHERE Category = 1) - "
     " (SELECT avg(Level) FROM Team WHERE Category = 2) NOT BETWEEN 3 AND 12"},

    // Squads
    {"squad without 22 to 28 riders",
     "SELECT Name FROM Team WHERE (SELECT count(*) FROM Rider WHERE Rider.TeamCode = Team.TeamCode)"
     " NOT BETWEEN 22 AND 28"},
    {"squad without a speciality",
     "SELECT Name FROM Team WHERE (SELECT count(DISTINCT Spec) FROM Rider WHERE Rider.TeamCode = "
     "Team.TeamCode)"
     " < 9"},
    {"level other than the riders' mean",
     "SELECT Name FROM Team WHERE Level <> (SELECT CAST(avg(Average) AS INTEGER) FROM Rider"
     " WHERE Rider.TeamCode = Team.TeamCode)"},
    {"squad that breaks up after this season",
     "SELECT Team.Name FROM Team JOIN Rider USING (TeamCode) JOIN RiderContract USING (RiderCode)"
     " GROUP BY TeamCode HAVING avg(Seasons = 1) > 0.7"},
    {"fewer than 150 free riders", "SELECT count(*) FROM Rider WHERE TeamCode = 1000 HAVING count(*) < 150"},
    {"name that two riders have",
     "SELECT Name || ' ' || Surname FROM Rider GROUP BY Name, Surname HAVING count(*) > 1"},
    {"rider of an impossible age, height or weight",
     "SELECT Name || ' ' || Surname FROM Rider WHERE Age NOT BETWEEN 18 AND 38 OR Height NOT BETWEEN 150 AND "
     "200"
     " OR Weight NOT BETWEEN 45 AND 95"},
    {"face that cannot be drawn",
     "SELECT Name || ' ' || Surname FROM Rider WHERE length(Face) <> 27 OR Face GLOB '*[^0-9]*'"
     " OR Face NOT GLOB '[1-5][0-2][0-4]?[0-5]*'"},
    {"rider without a future",
     "SELECT Name || ' ' || Surname FROM Rider WHERE AveragePot < Average OR AveragePot > 100"},
    {"sprinter or classics rider who is good at everything",
     "SELECT Name || ' ' || Surname FROM Rider WHERE Average > CASE Spec WHEN 5 THEN 84 WHEN 7 THEN 80 ELSE "
     "100 END"},
    {"too few or too many riders who will soon make room",
     "SELECT avg(Age >= 34) FROM Rider WHERE TeamCode <> 1000 HAVING avg(Age >= 34) NOT BETWEEN 0.2 AND 0.4"},
    {"no young leaders",
     "SELECT count(*) FROM Rider WHERE Age BETWEEN 21 AND 23 AND Average >= 80 HAVING count(*) < 3"},
    {"form or tiredness without 14 values",
     "SELECT Name || ' ' || Surname FROM Rider WHERE length(Form) - length(replace(Form, '!', '')) <> 13"
     " OR length(Tiredness) - length(replace(Tiredness, '!', '')) <> 13"},
    {"contract that makes no sense",
     "SELECT Name || ' ' || Surname FROM Rider JOIN RiderContract USING (RiderCode)"
     " WHERE Role NOT BETWEEN 1 AND 6 OR Seasons NOT BETWEEN 1 AND 4 OR StartSeason <> 1"
     " OR RiderContract.Status <> 0 OR (TeamCode = 1000) <> (Salary = 0)"},
    {"no star in the world", "SELECT max(Average) FROM Rider HAVING max(Average) < 86"},

    // The player's club
    {"career that starts without money or tokens",
     "SELECT Nombre FROM Finanzas WHERE Indice IN (16, 17) AND Temporada <= 0"},
    {"sponsor whose logo is a maker's",
     "SELECT Nombre FROM Sponsors WHERE SponsorCode IN (SELECT CodigoSponsorMaterial FROM SponsorsMaterial)"},
    {"too few sponsors to choose from", "SELECT count(*) FROM Sponsors HAVING count(*) < 60"},
    {"sponsor who is contracted already",
     "SELECT Nombre FROM Sponsors WHERE Seleccionado OR ApareceComoPatrocinador OR Tokens OR Nivel"},
    {"sponsor who pays too little or too much",
     "SELECT Nombre FROM Sponsors WHERE TiempoContrato NOT BETWEEN 20 AND 160"
     " OR AportacionInicial + AportacionDiaria NOT BETWEEN 20 AND 60"
     " OR AportacionInicial + AportacionDiaria + 3 * PrimaEtapa + 2 * PrimaCarrera + PrimaGranVuelta / 3"
     "    NOT BETWEEN 40 AND 85"},
    {"maker missing",
     "WITH RECURSIVE Code (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM Code WHERE n < 25)"
     " SELECT n FROM Code LEFT JOIN SponsorsMaterial ON CodigoSponsorMaterial = n"
     " WHERE TipoMaterial IS NOT CASE WHEN n <= 10 THEN 1 WHEN n <= 15 THEN 2 ELSE 3 END"},
    {"bike without a model's name",
     "SELECT Nombre FROM SponsorsMaterial WHERE TipoMaterial = 1 AND '' IN (Modelo1, Modelo2, Modelo3)"},
    {"camp that trains nothing",
     "SELECT NombreStage FROM Stage WHERE Tipo NOT BETWEEN 1 AND 5 OR Continente NOT BETWEEN 1 AND 5"
     " OR min(Atributo1, Atributo2, Atributo3) < 1 OR max(Atributo1, Atributo2, Atributo3) > 10"
     " OR Atributo1 IN (Atributo2, Atributo3) OR Atributo2 = Atributo3"},
    {"gap in the camps' codes",
     "SELECT count(*) FROM Stage HAVING max(CodigoStage) <> count(*) OR count(*) < 10"},
    {"upgrade of the vehicles that is missing, or no better than the last",
     "SELECT Gama || '-' || NumeroMejora FROM Transporte AS Upgrade WHERE NumeroMejora > 0 AND NOT EXISTS"
     " (SELECT * FROM Transporte AS Last WHERE Last.Gama = Upgrade.Gama"
     "  AND Last.NumeroMejora = Upgrade.NumeroMejora - 1 AND Last.PrecioCompra < Upgrade.PrecioCompra"
     "  AND Last.Recuperacion < Upgrade.Recuperacion AND Last.rowid = Upgrade.rowid - 1)"
     " UNION ALL SELECT count(*) FROM Transporte HAVING count(*) <> 18"},
    {"no vehicles to go to a race with",
     "SELECT FleetCode FROM Fleet WHERE Contract <> 1 OR Status <> 0 UNION ALL"
     " SELECT count(*) FROM Fleet HAVING count(*) <> 2"},
    {"product that brings a loss, or is missing",
     "SELECT CodigoProducto FROM Merchandising WHERE Precio <= CosteUnidad OR Stock <= 0 OR TiempoProduccion "
     "<= 0"
     " UNION ALL SELECT count(*) FROM Merchandising HAVING count(*) <> 8 OR max(CodigoProducto) <> 7"},
    {"bikes or the player's data missing",
     "SELECT 'a row' WHERE (SELECT count(*) FROM Bike) <> 3 OR (SELECT count(*) FROM UserData) <> 1"},
};

QStringList listed(Connection& connection, const QString& sql) {
    QStringList rows;
    Statement statement = connection.query(sql);
    while (statement.next()) {
        const SqlValue value = statement.value(0);
        rows.append(value.is<QString>()  ? value.toText()
                    : value.is<double>() ? QString::number(value.as<double>())
                                         : QString::number(value.toInt()));
    }
    return rows;
}

/// Riders whose ratings or salaries are not what the game's rules make of their skills.
void checkRatings(Connection& connection, QStringList& faults) {
    const SalaryRules salaries;
    for (int speciality = 1; speciality <= 9; ++speciality) {
        Statement riders = connection.query("SELECT Surname, Average, CAST(" + ratingSql(speciality) +
                                                " AS INTEGER), TeamCode, Salary"
                                                " FROM Rider JOIN RiderStats USING (RiderCode) JOIN "
                                                "RiderContract USING (RiderCode) WHERE Spec = ?",
                                            speciality);
        while (riders.next()) {
            QString surname;
            float average = 0;
            int rating = 0;
            int team = 0;
            int salary = 0;
            riders.into(surname, average, rating, team, salary);
            if (average != static_cast<float>(rating)) faults.append("wrong rating: " + surname);
            if (team != 1000 && salary != salaries.ReturnSalary(average, speciality)) {
                faults.append("wrong salary: " + surname);
            }
        }
    }
}

/// Each club must have a fair first season: one that wins nothing may lose what the prizes of a good season
/// bring, and a small one gets some money to grow, but not enough for a squad of stars.
void checkMoney(Connection& connection, QStringList& faults) {
    const double sponsorPlaces = std::accumulate(kitPlaceValues.begin(), kitPlaceValues.end(), 0.0);
    constexpr double running = daysOfSeason * (2 * 10000 + 10000);
    constexpr double choice = 1.2;  // what it brings to take the best of three offers
    constexpr double prizes = 3500000;
    constexpr double growth = 2500000;
    const double paid =
        connection.value("SELECT avg(AportacionInicial + AportacionDiaria) FROM Sponsors").as<double>() / 100;
    Statement teams = connection.query(
        "SELECT Team.Name, Team.Level, sum(Salary) FROM Team JOIN Rider USING (TeamCode)"
        " JOIN RiderContract USING (RiderCode) GROUP BY TeamCode");
    while (teams.next()) {
        const double left =
            sponsorPlaces * teams.integer(1) / 100 * paid * choice - teams.integer(2) - running;
        if (left < -prizes) faults.append("team that can't pay its way: " + teams.text(0));
        if (left > growth) faults.append("team that swims in money: " + teams.text(0));
    }
}

/// In most teams the best at a skill must be one who is made for it.
void checkSpecialists(Connection& connection, QStringList& faults) {
    constexpr int exceptions = 10;  // teams of 40
    constexpr struct {
        const char* skill;
        const char* specialities;
    } specialists[] = {{"Contra", "1"}, {"AltaMontana", "2, 4"}, {"Sprint", "5"}, {"Paves", "6"}};
    for (const auto& [skill, specialities] : specialists) {
        const QString beaten =
            "SELECT sum(others > own) FROM (SELECT max(iif(Spec IN (%2), %1, 0)) AS own, max(%1) AS others"
            " FROM Rider JOIN RiderStats USING (RiderCode) WHERE TeamCode <> 1000 GROUP BY TeamCode)";
        if (connection.value(beaten.arg(skill, specialities)).toInt() > exceptions) {
            faults.append(QString("specialists whom others beat: ") + skill);
        }
    }
}

/// Nobody may be hopeless against the clock, and at the top of each skill stand a few, not a crowd.
void checkSkills(Connection& connection, QStringList& faults) {
    constexpr int crowd = 6;
    const QString slow = "SELECT Surname FROM Rider JOIN RiderStats USING (RiderCode) WHERE Contra < %1";
    for (const QString& rider : listed(connection, slow.arg(leastAgainstTheClock))) {
        faults.append("rider who would lose too much in a time trial: " + rider);
    }
    for (const Skill& skill : skills) {
        const QString best = "SELECT count(*) FROM RiderStats WHERE %1 = (SELECT max(%1) FROM RiderStats)";
        if (connection.value(best.arg(skill.column)).toInt() >= crowd) {
            faults.append(QString("skill in which nobody stands out: ") + skill.column);
        }
    }
}

void checkBodies(Connection& connection, World world, QStringList& faults) {
    const double height = connection.value("SELECT avg(Height) FROM Rider").as<double>();
    const double usual = world == World::men ? 179 : 167;  // cm
    if (std::abs(height - usual) > 4) faults.append(QString("riders of %1 cm").arg(height));
}

double distance(const QString& one, const QString& other) {
    const QColor a('#' + one);
    const QColor b('#' + other);
    const double red = (a.red() + b.red()) / 2.0;
    const int r = a.red() - b.red();
    const int g = a.green() - b.green();
    const int bl = a.blue() - b.blue();
    return std::sqrt((2 + red / 256) * r * r + 4.0 * g * g + (2 + (255 - red) / 256) * bl * bl);
}

/// Kits must differ at a glance, in colour or at least in pattern.
void checkKits(Connection& connection, QStringList& faults) {
    constexpr double sameColours = 80;
    constexpr double likeColours = 130;
    Statement pairs = connection.query(
        "SELECT A.Name, B.Name, A.M1, B.M1, A.M2, B.M2, A.Maillot = B.Maillot"
        " FROM Team AS A JOIN Team AS B ON A.TeamCode < B.TeamCode");
    while (pairs.next()) {
        const double difference =
            distance(pairs.text(2), pairs.text(3)) + distance(pairs.text(4), pairs.text(5)) / 2;
        if (difference < (pairs.integer(6) ? likeColours : sameColours)) {
            faults.append("kits too much alike: " + pairs.text(0) + ", " + pairs.text(1));
        }
    }
}

}  // namespace

QStringList checkWorld(Connection& connection, World world) {
    QStringList faults;
    for (const Rule& rule : rules) {
        const QStringList offenders = listed(connection, rule.offenders);
        if (!offenders.isEmpty()) faults.append(rule.fault + QString(": ") + offenders.mid(0, 8).join(", "));
    }
    if (isWomens(connection) != (world == World::women)) faults.append("taken for the other sex's world");
    checkRatings(connection, faults);
    checkMoney(connection, faults);
    checkSpecialists(connection, faults);
    checkSkills(connection, faults);
    checkBodies(connection, world, faults);
    checkKits(connection, faults);
    if (const auto fault = failureOf([&] { checkPlayable(connection); })) faults.append(*fault);
    return faults;
}
