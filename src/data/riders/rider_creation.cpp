/*
 * Draws names, regions and looks for new riders and writes a finished rider into the database. His
 * code arises with the row of his skills, which therefore comes first, and the other rows take it
 * over. A senior gets a contract besides his own row, a youth doesn't. Free functions work on an
 * open connection and throw, while the methods of RiderCreation open the database themselves and
 * answer a failure with a fallback name, zeros or −1.
 */
#include "rider_creation.h"

#include "name_lookups.h"
#include "number_list.h"
#include "random.h"
#include "rider_contracts.h"
#include "salary_rules.h"
#include "skills.h"
#include "table_file.h"

#include <QSet>

namespace {

// The upper end of the draw when no culture is given. One with a higher number could be asked for
// but wouldn't come up by chance.
constexpr int cultures = 95;
const QString namelessFirst = "Kalverdo";
const QString namelessLast = "Bratislavas";

constexpr int firstBonus = 5000;

QString anyName(Connection& connection, const QString& query, int culture, const QString& otherwise) {
    // Drawn anew in each call, so with 0 a first name and a surname can come from different
    // cultures. To have them match, pass a culture.
    if (culture == 0) culture = Random::source().between(1, cultures);
    const SqlValue name = connection.value(query + " WHERE Cultura = ? ORDER BY random() LIMIT 1", culture);
    // A culture without names gives the fallback and isn't an error.
    return name.is<SqlValue::Nothing>() ? otherwise : name.toText();
}

/// Gives what `look` finds on an open database, and `otherwise` if that fails.
template <class Value, class Look>
Value lookUp(const QString& db, Value otherwise, Look look) {
    // Replaced once `look` has returned, so an error on the way leaves the fallback in place.
    Value found = otherwise;
    attempt([&] {
        Connection connection(db);
        found = look(connection);
    });
    return found;
}

/// A failure tells which statement it was.
void insertRow(Connection& connection, const QString& table, const QList<SqlValue>& row) {
    // No columns are named, so the row needs a value for each column, in the table's order. Three
    // values make "?, ?, ?".
    const QString sql = "INSERT INTO " + table + " VALUES (" + QStringList(row.size(), "?").join(", ") + ')';
    const auto failure = failureOf([&] { connection.runAll(sql, row); });
    if (failure) throw Failure(sql + ' ' + *failure);
}

QList<SqlValue> statsRow(const StatItem& stats) {
    QList<SqlValue> row = {SqlValue::Null{}};  // the database gives the code
    // Value and potential take turns in the order of `skills`, and the traits follow; the columns
    // of both stats tables have to agree with that.
    for (const Skill& skill : skills) row << stats.*skill.value << stats.*skill.potential;
    for (const auto trait : traits) row.emplaceBack(stats.*trait);
    return row;
}

QList<SqlValue> riderRow(const RiderItem& rider, int code) {
    constexpr int counters = 13;  // from the training to the last column
    // The row comes to 35 values: 14 here, then 3, 3, 2 and 13. It serves Rider and Juvenil alike,
    // so a column added to one table is needed in the other too.
    QList<SqlValue> row = {code,          rider.Name,   rider.Surname,  rider.Alias,     rider.Age,
                           rider.Country, rider.Region, rider.TeamCode, rider.Height,    rider.Weight,
                           rider.Face,    rider.Spec,   rider.Average,  rider.AveragePot};
    row << 0 << 0 << 0;        // available
    row << 100 << 100 << 100;  // condition, morale and satisfaction
    // The round brackets matter: they make fourteen entries of 60, where braces would make a list
    // of the two numbers 14 and 60.
    row << encodeList(QList<int>(14, 60)) << encodeList(QList<int>(14, 0));  // form and tiredness
    return row << QList<SqlValue>(counters, 0);
}

QList<SqlValue> contractRow(const RiderItem& rider, int code) {
    static const SalaryRules salaries;
    const bool isFree = rider.TeamCode == TeamCodes::freePool;
    // Who has no speciality is in no table of salaries.
    const bool isPaid = !isFree && rider.Spec >= 1 && rider.Spec <= 9;
    const int salary = isPaid ? salaries.ReturnSalary(rider.Average, rider.Spec) : 0;
    // In the free pool both salary and bonus are 0. A rider with a team but no speciality has
    // salary 0 and still the bonus of 5000.
    return {code, rider.Contract.Role, 1, 1, salary, isFree ? 0 : firstBonus, 0, 0, 0, 0};
}

}  // namespace

QString anyFirstName(Connection& connection, int culture) {
    return anyName(connection, "SELECT Nombre FROM Nombres", culture, namelessFirst);
}

QString anySurname(Connection& connection, int culture) {
    return anyName(connection, "SELECT Apellido FROM Apellidos", culture, namelessLast);
}

PersonName anyPersonName(Connection& connection, int culture) {
    static const QSet<QString> known = [] {
        const TableFile file(":/world-data/known_names.tsv");
        QSet<QString> names;
        for (const TableFile::Row& row : file.rows()) names.insert(row.text("Name"));
        return names;
    }();
    constexpr int mostTries = 50;  // a world of one's own may have no other name
    PersonName name;
    for (int i = 0; i < mostTries; ++i) {
        // If all 50 draws hit known names, the last one is used all the same, so the loop ends
        // even where there are few names.
        name = {anyFirstName(connection, culture), anySurname(connection, culture)};
        if (!known.contains(name.first + ' ' + name.last)) break;
    }
    return name;
}

int anyRegion(Connection& connection, int country) { return regionIn(connection, country, 0); }

int cultureOfCountry(Connection& connection, int country) {
    return connection.value("SELECT Culture1 FROM Countries WHERE CountryCode = ?", country).toInt();
}

std::array<int, 3> looksOfCountry(Connection& connection, int country) {
    // Stays at zeros for a country that isn't in the table, the same answer that SeleccionarRaza
    // gives after a failure.
    std::array<int, 3> looks{};
    Statement row = connection.query("SELECT R1, R2, R3 FROM Countries WHERE CountryCode = ?", country);
    if (row.next()) row.into(looks[0], looks[1], looks[2]);
    return looks;
}

int insertRider(Connection& connection, const RiderItem& rider, int type) {
    const bool isSenior = type == 0;
    insertRow(connection, isSenior ? "RiderStats" : "JuvenilStats", statsRow(rider.Stats));
    // Has to be read before the next insert, which would put its own code in place of this one.
    const int code = connection.lastInsertedCode();
    if (isSenior) {
        insertSenior(connection, rider, code);
    } else {
        insertRow(connection, "Juvenil", riderRow(rider, code));
    }
    return code;
}

// Doesn't write the skills: the caller has to have stored them under this code, as insertRider
// does.
void insertSenior(Connection& connection, const RiderItem& rider, int code) {
    insertRow(connection, "Rider", riderRow(rider, code));
    insertRow(connection, "RiderContract", contractRow(rider, code));
}

QString RiderCreation::ObtenerNombre(const QString& db, int culture) {
    return lookUp(db, namelessFirst, [&](Connection& open) { return anyFirstName(open, culture); });
}

QString RiderCreation::ObtenerApellido(const QString& db, int culture) {
    return lookUp(db, namelessLast, [&](Connection& open) { return anySurname(open, culture); });
}

int RiderCreation::ObtenerRegion(const QString& db, int country) {
    return lookUp(db, 0, [&](Connection& open) { return anyRegion(open, country); });
}

int RiderCreation::ObtenerCulturaRegion(const QString& db, int region) {
    return lookUp(db, 0, [&](Connection& open) {
        return open.value("SELECT Cultura2 FROM Regiones WHERE Codigo = ?", region).toInt();
    });
}

// Gives 0 after a failure, which the name draws take as any culture.
int RiderCreation::ObtenerCulturaPais(const QString& db, int country) {
    return lookUp(db, 0, [&](Connection& open) { return cultureOfCountry(open, country); });
}

std::array<int, 3> RiderCreation::SeleccionarRaza(const QString& db, int country) {
    return lookUp(db, std::array<int, 3>{}, [&](Connection& open) { return looksOfCountry(open, country); });
}

int RiderCreation::CreateCyclist(const QString& db, const RiderItem& rider, int type) {
    int code = -1;
    attempt([&] {
        // Assigned once the transaction has gone through. If one of the inserts fails, those
        // before it are undone and −1 remains.
        code =
            inTransaction(db, [&](Connection& connection) { return insertRider(connection, rider, type); });
    });
    return code;
}
