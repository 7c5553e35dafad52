#include "camp_result_screen.h"

#include "interface_language.h"
#include "skills.h"
#include "sqlite_control.h"

#include <cmath>

namespace {

constexpr int trainedInCamp = 3;

/// Messages hold numbers as the device wrote them, with a point or a comma.
float numberIn(QString text) { return text.replace(',', '.').toFloat(); }

/// 70.3 less 0.3 is 70, and not a bit below.
float less(float value, float gain) { return std::round((value - gain) * 1000) / 1000; }

/// One digit of what a skill has behind its whole points, cut and not rounded.
QString tenths(float value) {
    return InterfaceLanguage::shared().number(std::floor(std::round(value * 1000) / 100) / 10, 1);
}

/// `told` is "5:61.4", the skill and its value before or after the camp.
TrainedSkill skillOf(const QString& told, bool isAfter, const QString& potential, const QString& gained) {
    const float number = numberIn(told.section(':', 1));
    const float gain = numberIn(gained);
    const float value = isAfter ? less(number, gain) : number;
    const float after = isAfter ? number : number + gain;
    const float limit = shownPotential(after, numberIn(potential));
    return {
        .word = CampResultScreen::GetAbilitieLabel(told.section(':', 0, 0).toInt()),
        .value = after,
        .potential = limit,
        .gain = gain,
        .points = isAfter ? tenths(number) : QString("%1/%2").arg(std::floor(value)).arg(std::floor(limit)),
        .isNewPoint = std::floor(value) < std::floor(after)};
}

}  // namespace

QString CampResultScreen::GetAbilitieLabel(int skill) {
    const bool exists = skill >= 1 && skill <= static_cast<int>(trainedSkills.size());
    return exists ? trainedSkills[skill - 1].word : QString();
}

RiderRow CampResultScreen::riderOf(const QString& code, const QString& surname) const {
    const RiderItem rider = manager->sqLite->GetOneRiderData(manager->db(), code.trimmed().toInt(), false);
    RiderRow row = RiderRow::of(*manager, rider);
    if (rider.RiderCode == 0) row.surname = surname.trimmed();  // he has retired since
    return row;
}

void CampResultScreen::OpenCampResult(const QStringList& values) {
    const QStringList surnames = values.value(0).split(';');
    const QStringList codes = values.value(1).split('!', Qt::SkipEmptyParts);
    const QStringList skills = values.value(2).split('!');
    const QStringList potentials = values.value(3).split('!');
    const QStringList gains = values.value(4).split('!');

    QList<CampResultLine> lines;
    for (int i = 0; i < codes.size(); ++i) {
        CampResultLine line{riderOf(codes[i], surnames.value(i)), {}};
        const QStringList told = skills.value(i).split(';');
        const QStringList limits = potentials.value(i).split(';');
        const QStringList gained = gains.value(i).split(';');
        for (int skill = 0; skill < trainedInCamp; ++skill) {
            line.skills.append(
                skillOf(told.value(skill), tellsAfter, limits.value(skill), gained.value(skill)));
        }
        lines.append(line);
    }
    riders_.set(lines);
    skills_.clear();
    if (!lines.isEmpty()) {
        for (const TrainedSkill& skill : lines.first().skills) skills_.append(skill.word);
    }
    emit filled();
    campResultTween_.open();
}

#include "moc_camp_result_screen.cpp"
