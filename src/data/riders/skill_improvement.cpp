/*
 * Raises skills in the database up to 100 and works out the rider's rating anew from them. There
 * are two paths: trainSkill and raiseSkills work on a connection the caller has open, while the
 * class methods take a database name and collect their statements in a batch. Progress is judged
 * from the values in the RiderItem passed in, which nothing here updates. Youths get the raise
 * alone, without rating or message.
 */
#include "skill_improvement.h"

#include "inbox_messages.h"
#include "milestone_counters.h"
#include "numbers.h"
#include "rating_weights.h"
#include "rider_readers.h"

#include <cmath>
#include <mutex>

namespace {

bool isSkill(int code) { return code >= 0 && code < static_cast<int>(trainedSkills.size()); }

/// Whether a value rises over a whole number, counted in decimals: 73.7 + 0.3 is 74, though the nearest
/// floats add up to a little less.
bool reachesWholeNumber(float value, float increment) {
    // With 1e12 parts to a unit, a qint64 holds values up to about nine million, far above any
    // skill.
    const auto parts = [](float number) { return std::llround(Numbers::shortest(number).toDouble() * 1e12); };
    constexpr qint64 one = 1'000'000'000'000;
    // Whole divisions drop the decimals on both sides. 74 + 0.3 therefore stays at 74 and isn't
    // reported again, while 73.9 + 0.3 goes from 73 to 74.
    return (parts(value) + parts(increment)) / one > parts(value) / one;
}

constexpr int specialities = 9;

/// 0 for whoever has none and so no rating either.
int specialityOf(const RiderItem& rider) {
    return rider.Spec >= 1 && rider.Spec <= specialities ? rider.Spec : 0;
}

// `gain` and `code` are the parameters that hold the increment and the rider's code.

QString raiseSql(int skill, const QString& gain, const QString& code) {
    // The first arg call fills three markers at once, which leaves %4 for the cap. The column name
    // comes from the skill table, as SQL can't bind names as parameters.
    return QString("UPDATE RiderStats SET %1 = min(%4, %1 + %2) WHERE RiderCode = %3;")
        .arg(trainedSkills[skill].column, gain, code)
        .arg(bestSkill);
}

/// Empty for whoever has no speciality.
QString rateSql(int speciality, const QString& code) {
    if (speciality == 0) return {};
    return QString(
               "UPDATE Rider SET Average = (SELECT %1 FROM RiderStats WHERE RiderCode = %2)"
               " WHERE RiderCode = %2;")
        .arg(ratingSql(speciality), code);
}

void tellProgress(Connection& connection, const RiderItem& rider, const QString& skill, int day, int season) {
    // Title and body are keys of texts; the rider's full name and the skill's word are the values
    // that go with them.
    postMessage(connection, {.title = "msgTEntrenado",
                             .body = "msgCEntrenado",
                             .sender = "Manager",
                             .day = day,
                             .season = season,
                             .values = {rider.Name + ' ' + rider.Surname, skill}});
    countMilestone(connection, Milestone::riderTrained, 1);
}

}  // namespace

void trainSkill(Connection& connection, const RiderItem& rider, int skill, float increment, int day,
                int season) {
    // Unlike the class methods, which ignore an unknown skill, at() throws for one outside 0 to 9.
    const auto& [column, value, potential, word] = trainedSkills.at(skill);
    // A skill already at 100 has no possible gain, so it causes neither a message nor a write.
    if (possibleGain(rider.Stats.*value, increment) <= 0) return;
    if (reachesWholeNumber(rider.Stats.*value, increment)) tellProgress(connection, rider, word, day, season);
    SkillGains gains{};
    // The full increment is passed on, since the statement itself stops at 100. The other nine
    // gains stay 0.
    gains[skill] = increment;
    raiseSkills(connection, rider, gains);
}

void raiseSkills(Connection& connection, const RiderItem& rider, const SkillGains& gains) {
    // Each text is compiled once: whoever trains in races does it every night.
    static const QString raise = [] {
        QStringList raised;
        for (const Skill& skill : trainedSkills) {
            raised.append(QString("%1 = min(%2, %1 + ?)").arg(skill.column).arg(bestSkill));
        }
        return "UPDATE RiderStats SET " + raised.join(", ") + " WHERE RiderCode = ?";
    }();
    // One text for each speciality, with place 0 for none. ?1 occurs twice in a text, so a single
    // bound code serves both places.
    static const auto rate = [] {
        std::array<QString, specialities + 1> texts;
        for (int each = 0; each < std::ssize(texts); ++each) texts[each] = rateSql(each, "?1");
        return texts;
    }();
    // The ten gains in the order of trainedSkills and then the code, just as the question marks
    // follow each other in the raise.
    std::array<SqlValue, std::tuple_size_v<SkillGains> + 1> values;
    std::ranges::copy(gains, values.begin());
    values.back() = rider.RiderCode;
    connection.runAll(raise, values);
    // Must come after the raise, because the rating is computed from the stored skills.
    connection.run(rate[specialityOf(rider)], rider.RiderCode);
}

void SkillImprovement::MejorarHabilidadCiclista(const QString& db, int riderCode, int skill, float increment,
                                                bool training) {
    Connection connection(db);
    const RiderItem rider = findRider(connection, riderCode);
    // A code of 0 means that no rider was found, and then nothing is written.
    if (rider.RiderCode) MejorarHabilidadEntrenamiento(db, rider, skill, increment, training);
}

void SkillImprovement::MejorarHabilidadEntrenamiento(const QString& db, const RiderItem& rider, int skill,
                                                     float increment, bool training) {
    // Threads that queue here don't meet in the database, where whoever finds it busy pauses.
    static std::mutex turn;
    // The mutex is static and so shared by all objects of the class. It is held until the batch
    // has been run, not just while it is built.
    const std::lock_guard lock(turn);
    SqlBatch batch;
    MejorarHabilidadEntrenamientoPasoDia(db, rider, skill, increment, training, batch);
    EjecutarNonQueryParametrizado(db, batch.sql, batch.parameters);
}

void SkillImprovement::MejorarHabilidadEntrenamientoPasoDia(const QString& db, const RiderItem& rider,
                                                            int skill, float increment, bool training,
                                                            SqlBatch& batch) {
    if (!isSkill(skill)) return;
    const auto& [column, value, potential, word] = trainedSkills[skill];
    const float before = rider.Stats.*value;
    // The test against 100 is needed: a gain of 1 on a full skill would otherwise count as a new
    // whole point, though the stored value can't rise.
    if (training && before < bestSkill && reachesWholeNumber(before, increment)) {
        reportProgress(db, rider, word);
    }

    // Numbers go on from the parameters already collected: after two riders the list holds four,
    // and the next pair is @param4 and @param5. Both names must be made before the list grows, and
    // a caller may not add or remove parameters without keeping to this count.
    const QString gain = "@param" + QString::number(batch.parameters.size());
    const QString code = "@param" + QString::number(batch.parameters.size() + 1);
    batch.parameters << Numbers::shortest(increment) << QString::number(rider.RiderCode);
    // The rating follows its raise directly, so each rider's statements work in the right order
    // however many riders share the batch.
    batch.sql += raiseSql(skill, gain, code) + rateSql(specialityOf(rider), code);
}

void SkillImprovement::MejorarHabilidadJuvenil(const QString& db, int youthCode, int skill, float increment) {
    if (!isSkill(skill)) return;
    EjecutarNonQueryParametrizado(
        db,
        QString("UPDATE JuvenilStats SET %1 = min(%2, %1 + @param0) WHERE RiderCode = @param1")
            .arg(trainedSkills[skill].column)
            .arg(bestSkill),
        {Numbers::shortest(increment), QString::number(youthCode)});
}

void SkillImprovement::reportProgress(const QString& db, const RiderItem& rider, const QString& skill) {
    // The message and the milestone share a transaction of their own, apart from the batch. A
    // failure is caught and handed to succeeded below, so the raise still goes ahead.
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            tellProgress(connection, rider, skill, nextDay, currentSeason);
        });
    });
    succeeded(failure, "Error al insertar Mensaje: ");
}
