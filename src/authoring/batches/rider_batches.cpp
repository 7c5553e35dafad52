/*
 * Recalculates abilities, ratings, pay and specialities for many riders at once, each job in a
 * single transaction. The jobs on abilities share `changeAbilities`, which reads all riders, lets
 * the job alter their numbers and writes them back. A mark in the database file records which
 * scale the abilities are on, so `Multiñapa` can refuse a second run. Ratings come from abilities
 * and speciality and aren't updated along with them, so the rating jobs belong after the others.
 */
#include "rider_batches.h"

#include "file_marks.h"
#include "log.h"
#include "numbers.h"
#include "random.h"
#include "rating_weights.h"
#include "rider_readers.h"
#include "salary_rules.h"
#include "skills.h"
#include "table_file.h"

namespace {

// `MediaÑapa` walks the codes from 1 to this one, and `Multiñapa` leaves later ones alone.
constexpr int lastRider = 1326;  // of those whom the worlds have had from the beginning
/// What a world tells about the scale of its abilities
constexpr quint32 oldScaleMark = 0x85'85, rescaledMark = 0x95'85;

/// Riders whose abilities were on the new scale from the beginning.
constexpr std::array sparedRiders = {
    114,  118,  154,  414,  578,  592,  625,  661,  724,  726,  758,  760,  785,  788,  796,  782,  786,
    810,  811,  856,  858,  859,  860,  861,  862,  869,  870,  872,  873,  874,  875,  876,  877,  878,
    879,  880,  881,  882,  883,  885,  886,  887,  888,  889,  890,  891,  892,  893,  894,  895,  896,
    897,  898,  899,  901,  903,  907,  908,  911,  913,  915,  917,  920,  924,  925,  926,  927,  928,
    929,  930,  939,  937,  940,  947,  948,  975,  1029, 1053, 1054, 1055, 1056, 1057, 1058, 1059, 1060,
    1061, 1064, 1066, 1068, 1069, 1070, 1187, 1239, 1301, 1314, 1315, 1320, 1323, 1324, 1325, 1326};

/// Each ability, followed by its potential.
using Abilities = std::array<float, 2 * skills.size()>;

// Names the columns in the very order of `Abilities`: even places hold abilities, odd ones
// potentials. `MegaÑAPA` relies on that when it goes through them in pairs.
QStringList abilityColumns() {
    QStringList columns;
    for (const Skill& skill : skills) columns << skill.column << QString(skill.column) + "Pot";
    return columns;
}

/// Has `change(riderCode, abilities)` work on all riders, by their codes.
template <class Change>
void changeAbilities(Connection& connection, Change change) {
    // `join` puts " = ?, " between the names only, so the last one gets its " = ?" by hand: "A =
    // ?, APot = ?".
    const QStringList columns = abilityColumns();
    Statement store =
        connection.prepare("UPDATE RiderStats SET " + columns.join(" = ?, ") + " = ? WHERE RiderCode = ?");
    Statement read =
        connection.query("SELECT " + columns.join(", ") + ", RiderCode FROM RiderStats ORDER BY RiderCode");
    // All riders are read before the first is written, so that no update touches the table while
    // the query still walks through it.
    std::vector<std::pair<int, Abilities>> riders;
    while (read.next()) {
        // The code is selected after the abilities, so its index is the number of their columns.
        auto& [code, abilities] =
            riders.emplace_back(read.integer(static_cast<int>(columns.size())), Abilities{});
        for (int i = 0; i < std::ssize(abilities); ++i) abilities[i] = static_cast<float>(read.real(i));
    }
    for (auto& [code, abilities] : riders) {
        // A job that returns early leaves the numbers as read, and they are written back
        // unchanged.
        change(code, abilities);
        QList<SqlValue> values(abilities.begin(), abilities.end());
        // The code goes last, for the "?" of the WHERE.
        store.runAll(values << code);
    }
}

/// A rating as it is cut to a whole number. That of time trialists leaves out descending and is lower than
/// the usual one.
float wholeRating(const StatItem& stats, int speciality, float StatItem::*Skill::*field) {
    // In the order of `skills`. The weights add up to 0.90: with 80.5 in every ability the sum is
    // 72.45, and the rating 72.
    constexpr std::array timeTrialist = {0.15, 0.05, 0.05, 0.10, 0.30, 0.05, 0.05, 0.0, 0.05, 0.10};
    double rating = 0;
    if (speciality == 1) {
        for (size_t i = 0; i < skills.size(); ++i)
            rating += static_cast<double>(stats.*(skills[i].*field)) * timeTrialist[i];
    } else {
        // `field` tells whether abilities or potentials are rated, and picks the matching
        // function.
        rating = field == &Skill::value ? ratingOf(stats, speciality) : potentialRatingOf(stats, speciality);
    }
    return static_cast<float>(std::trunc(rating));
}

int drawBonus(int speciality) {
    // An amount that is listed more than once is likelier to be drawn. Of six entries, `high` has
    // one 0 and `low` has three.
    constexpr std::array high = {10000, 5000, 5000, 2000, 2000, 0}, low = {8000, 4000, 4000, 0, 0, 0};
    return Random::source().oneOf(speciality <= 5 ? high : low);
}

/// How well each of the nine specialities suits a rider.
std::array<float, 9> specialityScores(const StatItem& r) {
    // The place in the array is the speciality less one. Most rows are plain weighted means, but
    // those with 2.1 or 2.05 come out slightly higher: 70 in every ability gives 71.4 for
    // specialities 2 and 6, 70.7 for 3 and 70 for the rest.
    return {(2 * r.Contra + r.Resistencia + r.Llano + r.Explosividad) / 5,
            (r.Resistencia + 2.1F * r.AltaMontana + r.Recuperacion + r.Contra) / 5,
            (r.Resistencia + 2.05F * r.MediaMontana + r.Recuperacion + r.AltaMontana) / 5,
            (2 * r.AltaMontana + r.MediaMontana + r.Recuperacion + r.Explosividad) / 5,
            (2 * r.Sprint + r.Explosividad + r.Llano) * 0.25F,
            (r.Resistencia + 2.1F * r.Paves + r.Sprint + r.Explosividad) / 5,
            (r.Explosividad + r.Sprint + r.Descenso + r.Resistencia) * 0.25F,
            (r.Explosividad + r.Descenso + r.Llano + r.MediaMontana) * 0.25F,
            (2 * r.Llano + r.Resistencia + r.Explosividad) * 0.25F};
}

}  // namespace

void RiderBatches::MediaÑapa() {
    inTransaction(defaultDBPath, [](Connection& connection) {
        for (int code = 1; code <= lastRider; ++code) {
            Statement rider = connection.query(
                "SELECT Spec FROM Rider INNER JOIN RiderStats USING (RiderCode) WHERE RiderCode = ?", code);
            // A code without a row in both tables gives 0, which the range check below skips.
            const int speciality = rider.next() ? rider.integer(0) : 0;
            Log::write(QString("UPDATE average %1 spec: %2").arg(code).arg(speciality));
            if (speciality < 1 || speciality > 9) continue;
            // SQLite's numbered `?1` stands in two places but is bound once. `%1` becomes the
            // column and `%2` the rating's formula, so the database does the sum itself and keeps
            // the fractions.
            const QString sql =
                "UPDATE Rider SET %1 = (SELECT %2 FROM RiderStats WHERE RiderCode = ?1) WHERE RiderCode = ?1";
            connection.run(sql.arg("Average", ratingSql(speciality)), code);
            // For specialities 3 to 9 `AveragePot` stays as it was.
            if (speciality <= 2) connection.run(sql.arg("AveragePot", potentialRatingSql(speciality)), code);
        }
    });
}

void RiderBatches::ÑapaNewAverages() {
    inTransaction(defaultDBPath, [](Connection& connection) {
        QList<RiderItem> riders;
        readRiders(connection.query(selectRiders), riders);
        Log::write(QString("Found : %1").arg(riders.size()));
        const SalaryRules salaries;
        Statement store =
            connection.prepare("UPDATE Rider SET Average = ?, AveragePot = ? WHERE RiderCode = ?");
        Statement pay =
            connection.prepare("UPDATE RiderContract SET Salary = ?, Bonuses = ? WHERE RiderCode = ?");
        for (const RiderItem& rider : riders) {
            Log::write(QString("Processing %1 code: %2").arg(rider.Surname).arg(rider.RiderCode));
            // Without a valid speciality there is no rating, so the pay stays untouched too.
            if (rider.Spec < 1 || rider.Spec > 9) continue;
            const float average = wholeRating(rider.Stats, rider.Spec, &Skill::value);
            const float potential = wholeRating(rider.Stats, rider.Spec, &Skill::potential);
            Log::write(QString("Average: %1 AveragePot: %2").arg(average).arg(potential));
            store.run(average, potential, rider.RiderCode);
            // The salary follows from the whole rating just stored, not from the fraction behind
            // it. Bonuses are drawn anew on each run.
            pay.run(salaries.ReturnSalary(average, rider.Spec), drawBonus(rider.Spec), rider.RiderCode);
        }
    });
}

void RiderBatches::Ñapas() {
    const TableFile table(":/authoring/batches/skill_table.tsv");
    std::map<int, const TableFile::Row*> rows;
    // The map points into `table`, which therefore has to outlive it. If a code is listed twice,
    // the later row counts.
    for (const TableFile::Row& row : table.rows()) rows[row.integer("RiderCode")] = &row;
    inTransaction(defaultDBPath, [&](Connection& connection) {
        const QStringList columns = abilityColumns();
        changeAbilities(connection, [&](int code, Abilities& abilities) {
            const auto row = rows.find(code);
            // A rider who isn't in the table keeps his abilities.
            if (row == rows.end()) return;
            for (int i = 0; i < std::ssize(abilities); ++i)
                abilities[i] = static_cast<float>(row->second->integer(columns[i]));
        });
        // Set in the same transaction as the abilities, so the mark can't disagree with them after
        // a failure.
        setFileMark(connection, authorsMark, oldScaleMark);
    });
    // Reached only if the transaction went through; otherwise the list stays as it was.
    DiscardedCodes = {sparedRiders.begin(), sparedRiders.end()};
}

void RiderBatches::Multiñapa() {
    inTransaction(defaultDBPath, [this](Connection& connection) {
        // Checked before anything changes. A rescaled world is refused. One on the old scale gets
        // the built-in list if this object has none, as when `Ñapas` ran in another object. With
        // any other mark the list is used as it is, even empty.
        const quint32 mark = fileMark(connection, authorsMark);
        if (mark == rescaledMark) throw Failure("The abilities have been rescaled already");
        if (mark == oldScaleMark && DiscardedCodes.isEmpty())
            DiscardedCodes = {sparedRiders.begin(), sparedRiders.end()};
        for (const int code : DiscardedCodes) Log::write(QString("Discarding %1").arg(code));
        changeAbilities(connection, [this](int code, Abilities& abilities) {
            if (code > lastRider || DiscardedCodes.contains(code)) return;
            for (float& ability : abilities) {
                // 70 * 95 / 85 is 78.24, rounded to 78; a draw of 1.3 makes it 79.3, stored as 79.
                // An 85 becomes 95 and ends between 93 and 97. Ability and potential get separate
                // draws, so the gap between them can shift by up to 4.
                const double scaled = Numbers::roundHalfEven(static_cast<double>(ability * 95 / 85));
                const double drawn = Numbers::roundHalfAway(scaled + Random::source().real(-2, 2));
                ability = static_cast<float>(std::clamp(drawn, 0.0, 100.0));
            }
        });
        setFileMark(connection, authorsMark, rescaledMark);
    });
}

void RiderBatches::MegaÑAPA() {
    inTransaction(defaultDBPath, [](Connection& connection) {
        changeAbilities(connection, [](int, Abilities& abilities) {
            constexpr float least = 50, most = 100;
            for (size_t i = 0; i < abilities.size(); i += 2) {
                float &ability = abilities[i], &potential = abilities[i + 1];
                // One draw for both, so that a second run changes nothing
                const auto apart = static_cast<float>(Random::source().between(0, 3));
                // The ability is settled first, as the potential is then measured against it. With
                // 40 and 78 and a draw of 2, the ability becomes 76 and the potential stays.
                ability = std::min(ability, most);
                if (ability < least) ability = std::max(0.0F, std::min(potential, most) - apart);
                // With 60 and 55 and a draw of 3, the potential becomes 63. One above 100 is
                // likewise replaced by the ability plus the draw, not just cut to 100.
                if (potential < least || potential < ability || potential > most)
                    potential = std::min(ability + apart, most);
            }
        });
    });
}

void RiderBatches::ÑapaSpecs() {
    inTransaction(defaultDBPath, [](Connection& connection) {
        QList<RiderItem> riders;
        readRiders(connection.query(selectRiders + " WHERE Rider.RiderCode > 1071"), riders);
        Log::write(QString("Found : %1").arg(riders.size()));
        Statement store = connection.prepare("UPDATE Rider SET Spec = ? WHERE RiderCode = ?");
        std::array<int, 9> totals = {};
        for (const RiderItem& rider : riders) {
            const std::array scores = specialityScores(rider.Stats);
            std::array order = {0, 1, 2, 3, 4, 5, 6, 7, 8};
            // Highest score first. Being stable, the sort leaves equal scores in the order of
            // their index, so the lower speciality wins: a rider with 70 in everything gets 2, not
            // 6.
            std::ranges::stable_sort(order, std::greater(), [&](int index) { return scores[index]; });
            const auto told = [&](int index) {
                return QString("%1 = %2").arg(index + 1).arg(Numbers::shortest(scores[index]));
            };
            Log::write(QString("Rider : %1 , %2. Primary: %3. Secondary: %4")
                           .arg(rider.RiderCode)
                           .arg(rider.Surname, told(order[0]), told(order[1])));
            if (order[0] + 1 == 6) Log::write(QString("PAVOS: %1").arg(rider.RiderCode));
            ++totals[order[0]];
            // Only `Spec` is written. `Average`, `AveragePot` and the salary still belong to the
            // former speciality until a rating job has run.
            store.run(order[0] + 1, rider.RiderCode);
        }
        for (int index = 0; index < std::ssize(totals); ++index)
            Log::write(QString("Spec : %1 Total: %2").arg(index + 1).arg(totals[index]));
    });
}
