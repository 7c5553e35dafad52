/*
 * Decides which values may stand in a column. The constructor looks up one rule for numbers and
 * one for texts by table and column and keeps their limits; `fit` then judges each value by the
 * column's declared type. A number out of range or a text that misses its pattern throws a
 * Failure, while a free text is tidied and shortened instead.
 */
#include "value_limits.h"

#include "direction_marks.h"
#include "failure.h"

#include <algorithm>
#include <iterator>

namespace {

// Columns are separated by blanks. "Team.Level" is the column of one table; it counts before the others.

struct NumberRule {
    const char* columns;
    // Both ends are allowed: an Age of 15 or of 99 passes.
    double least;
    double most;
};

constexpr double highestCode = 1'000'000;  // far from where a table runs out of codes
constexpr double mostMoney = 10'000'000;

// The last rule, without a column, is the fallback for columns named nowhere, so new rules go
// before it.
constexpr NumberRule numberRules[] = {
    // People
    {"RiderCode", 0, highestCode},
    {"Age Edad", 15, 99},
    {"Height", 100, 250},
    {"Weight", 30, 150},
    {"Spec", 1, 9},
    {"Average AveragePot Condition Morale Satisfaction", 0, 100},
    {"Resistencia Recuperacion MediaMontana Llano Contra AltaMontana Paves Descenso Sprint", 0, 100},
    {"ResistenciaPot RecuperacionPot MediaMontanaPot LlanoPot ContraPot AltaMontanaPot PavesPot", 0, 100},
    {"DescensoPot SprintPot Explosividad ExplosividadPot Media", 0, 100},
    {"Lealtad Profesionalidad Ambicion Caidas Enfermedad Lesion Calor Lluvia Frio", 0, 10},
    {"Rider.TeamCode", 0, 5000},
    {"Role", 1, 6},
    {"Seasons", 0, 10},

    // Teams and their kits
    {"Team.TeamCode", 1, 42},
    {"Category", 1, 2},
    {"Team.Level", 0, 100},
    {"Player", 0, 1},
    {"Maillot", 0, 9},
    {"Culotte", 0, 6},

    // Races and their roads
    {"RaceCode", 1, 70},
    {"Races.Category", 1, 3},
    {"Races.Level", 1, 5},
    {"Races.Stages Stage", 1, 21},
    {"RaceStyle", 1, 4},
    {"Races.Type", 1, 3},
    {"StartDate EndDate", 1, 72},
    {"Races.Points Races.Mountain Young", 0, 1},
    {"Km", 0, 400},
    {"X.Height", -500, 9000},
    {"X.Type", -1, 28},
    {"Slope", -40, 40},
    {"Environment Extra1 Climate", 0, 100},
    {"Extra2", 0, 9.2e18},

    // Everywhere
    {"Country CountryCode Nacion Nacionalidad", 0, 999},
    {"Continent Continente", 1, 5},
    {"Status StatusType StatusDays Estado", 0, 1000},
    {"", -mostMoney, mostMoney},
};

struct TextRule {
    const char* columns;
    qsizetype longest;    ///< characters; a longer text is cut
    const char* pattern;  ///< what the whole text must be, if it is no free text
};

// Here too the last rule is the fallback. The closing "?" in the pattern for Face lets an empty
// text pass.
constexpr TextRule textRules[] = {
    {"Rider.Name Surname Alias ManagerName ManagerSurname Nombres.Nombre Apellido", longestPersonName,
     nullptr},
    {"Team.Name", longestTeamName, nullptr},
    {"Abb", 3, nullptr},
    {"M1 M2 C1 C2", 6, "[0-9A-Fa-f]{6}"},
    {"Face", 27, "([1-5][0-2][0-4][0-9][0-5][0-9]{22})?"},
    {"Form Tiredness", 100, "([0-9]{1,3}!){13}[0-9]{1,3}"},
    {"StageProfiles", 21, "[1-5]+"},
    {"", 40, nullptr},
};

/// The rule that names the column for this table, else the one that names it for all, else the last one.
template <class Rule, std::size_t count>
const Rule& ruleFor(const Rule (&rules)[count], const QString& table, const QString& column) {
    // All rules are searched for the full name before the bare one gets its turn. So the Height of
    // X finds "X.Height", -500 to 9000, although plain Height, 100 to 250, stands further up.
    for (const QString& name : {table + '.' + column, column}) {
        const auto found = std::find_if(std::begin(rules), std::end(rules), [&](const Rule& rule) {
            return QString(rule.columns).split(' ').contains(name);
        });
        if (found != std::end(rules)) return *found;
    }
    return rules[count - 1];
}

}  // namespace

ValueLimits::ValueLimits(const QString& table, const QString& column, const QString& type)
    : name_(table + '.' + column), isText_(type == "TEXT"), isWhole_(type.startsWith("INT")) {
    const NumberRule& number = ruleFor(numberRules, table, column);
    const TextRule& text = ruleFor(textRules, table, column);
    least_ = number.least;
    most_ = number.most;
    longest_ = text.longest;
    // Anchored, so that "FF00FFzz" doesn't pass for the six digits in it.
    if (text.pattern) pattern_.setPattern(QRegularExpression::anchoredPattern(text.pattern));
}

SqlValue ValueLimits::fit(const SqlValue& value) const {
    if (isText_ && value.is<QString>()) return fitText(value.as<QString>());
    const bool isWhole = value.is<qint64>();
    // A column of whole numbers refuses even 2.0, while one of reals takes whole numbers too.
    // Nulls, blobs and numbers meant for a text column end in the throw below.
    if (!isText_ && (isWhole || (!isWhole_ && value.is<double>()))) {
        const double number = isWhole ? static_cast<double>(value.as<qint64>()) : value.as<double>();
        // Compared as a double but returned as it came, so a large whole number loses no digits.
        if (number >= least_ && number <= most_) return value;
    }
    const bool isBlob = value.is<QByteArray>();
    throw Failure(name_ + " can't be " +
                  (isBlob                       ? "a blob"
                   : value.is<SqlValue::Null>() ? "nothing"
                                                : value.toText()));
}

SqlValue ValueLimits::fitText(QString text) const {
    if (!pattern_.pattern().isEmpty()) {
        if (pattern_.match(text).hasMatch()) return text;
        throw Failure(name_ + " can't be \"" + text.left(40) + '"');
    }
    // Blanks are tidied before the cut, so that surplus ones don't use up the length.
    text = text.removeIf(isDirectionMark).simplified().left(longest_);
    // Some characters take two units, and the cut may fall between them: with a limit of 40 and
    // such a pair at 40 and 41, 39 units remain.
    if (!text.isEmpty() && text.back().isHighSurrogate()) text.chop(1);  // half a character
    return text;
}
