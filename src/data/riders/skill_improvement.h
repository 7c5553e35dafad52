#pragma once

#include "database.h"
#include "rider_records.h"
#include "skills.h"

#include <algorithm>

/// Statements for many riders, to be run at once with EjecutarNonQueryParametrizado.
struct SqlBatch {
    QString sql;
    QStringList parameters;
};

constexpr float bestSkill = 100;
/// What of a gain a skill can still take.
constexpr float possibleGain(float skill, float gain) {
    return std::min(gain, std::max(0.0F, bestSkill - skill));
}

/// What is added to the ten skills, in the order of the types of Training.
using SkillGains = std::array<double, trainedSkills.size()>;
/// Raises a rider's skills together and works out his rating anew. Throws.
void raiseSkills(Connection& connection, const RiderItem& rider, const SkillGains& gains);
/// The same for one skill after a day of training. The player hears of each new whole point.
void trainSkill(Connection& connection, const RiderItem& rider, int skill, float increment, int day,
                int season);

/// Raises skills (0 to 9, as the types of Training). When training lifts one over a whole number, the
/// player gets a message.
class SkillImprovement : public virtual Database {
public:
    void MejorarHabilidadCiclista(const QString& db, int riderCode, int skill, float increment,
                                  bool training);
    /// Several threads may call this at once.
    void MejorarHabilidadEntrenamiento(const QString& db, const RiderItem& rider, int skill, float increment,
                                       bool training);
    void MejorarHabilidadEntrenamientoPasoDia(const QString& db, const RiderItem& rider, int skill,
                                              float increment, bool training, SqlBatch& batch);
    void MejorarHabilidadJuvenil(const QString& db, int youthCode, int skill, float increment);

private:
    /// Tells the player, and counts the milestone.
    void reportProgress(const QString& db, const RiderItem& rider, const QString& skill);
};
