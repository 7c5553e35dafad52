#include "world_builder_squads.h"

#include "random.h"
#include "table_file.h"
#include "world_builder_skills.h"

#include <algorithm>
#include <array>
#include <map>

namespace {

constexpr int specialities = 9;
constexpr int timeTrialist = 1;
constexpr int grandTours = 2;
constexpr int sprinter = 5;

int between(int low, int high) { return Random::source().between(low, high); }
double real(double low, double high) { return Random::source().real(low, high); }
bool chance(int percent) { return Random::source().below(100) < percent; }

/// A row of squads.tsv.
struct Style {
    std::vector<int> leaders;
    std::array<int, specialities> riders{};
};

struct Squad {
    int team = 0;
    int level = 0;
    int star = 0;
    int age = 0;
    int home = 0;  // percent
    QString country;
    QString region;
};

/// Countries by the number of riders that they send abroad.
class Peloton {
public:
    Peloton(const QString& sources, World world) {
        const TableFile peloton(sources + "/peloton.tsv");
        for (const auto& row : peloton.rows()) {
            countries_.push_back({row.text("Country"), row.integer(world == World::men ? "Men" : "Women"),
                                  row.text("Talent")});
        }
        const TableFile countries(sources + "/countries.tsv");
        for (const auto& row : countries.rows()) world_.push_back(row.text("Iso"));
    }

    QString draw(int speciality) const {
        if (chance(2)) return Random::source().oneOf(world_);
        int all = 0;
        for (const Country& country : countries_) all += country.weight(speciality);
        int left = Random::source().below(all);
        for (const Country& country : countries_) {
            left -= country.weight(speciality);
            if (left < 0) return country.iso;
        }
        return countries_.front().iso;
    }

private:
    struct Country {
        QString iso;
        int riders;
        QString talent;
        int weight(int speciality) const {
            return talent.contains(QString::number(speciality)) ? riders * 3 : riders;
        }
    };
    std::vector<Country> countries_;
    std::vector<QString> world_;
};

std::map<QString, Style> readStyles(const QString& sources) {
    std::map<QString, Style> styles;
    const TableFile file(sources + "/squads.tsv");
    for (const auto& row : file.rows()) {
        Style& style = styles[row.text("Style")];
        for (const QChar digit : row.text("Leaders")) style.leaders.push_back(digit.digitValue());
        for (int i = 0; i < specialities; ++i) style.riders[i] = row.integer("S" + QString::number(i + 1));
    }
    return styles;
}

/// The averages of a squad, best first: the star stands well above the rest, the rest close together.
std::vector<int> averages(const Squad& squad, int riders) {
    std::vector<double> curve(riders);
    double mean = 0;
    for (int i = 0; i < riders; ++i) {
        const double height = 1 - static_cast<double>(i) / (riders - 1);
        curve[i] = height * height;
        mean += curve[i] / riders;
    }
    std::vector<int> values(riders);
    for (int i = 0; i < riders; ++i) {
        // Half a point more, since a team's level is its mean without the fraction.
        values[i] = qRound(squad.level + 0.5 + squad.star * (curve[i] - mean) / (1 - mean));
    }
    return values;
}

/// Who rides for the squad, from its leader to the last helper.
std::vector<int> hierarchy(const Style& style, int riders) {
    constexpr std::array helpers = {4, 7, 8, 8, 9, 9};
    struct Claim {
        double strength;
        int speciality;
    };
    std::vector<Claim> claims;
    for (int speciality = 1; speciality <= specialities; ++speciality) {
        const auto leader = std::find(style.leaders.begin(), style.leaders.end(), speciality);
        const auto rank = static_cast<double>(leader - style.leaders.begin());
        double strength = leader == style.leaders.end() ? 0 : 1.2 - 0.3 * rank;
        if (leader == style.leaders.begin()) strength += 1;  // the squad is built around this one
        // Nobody else can do what these do, so each squad has a good one.
        if (speciality == timeTrialist || speciality == sprinter) strength = std::max(strength, 0.7);
        for (int i = 0; i < style.riders[speciality - 1]; ++i) {
            claims.push_back({strength + real(0, 1), speciality});
            strength = std::min(strength, 1.2) * 0.6;
        }
    }
    while (static_cast<int>(claims.size()) < riders) {
        claims.push_back({real(0, 0.7), Random::source().oneOf(helpers)});
    }
    std::stable_sort(claims.begin(), claims.end(),
                     [](const Claim& a, const Claim& b) { return a.strength > b.strength; });
    std::vector<int> order;
    for (const Claim& claim : claims) order.push_back(claim.speciality);
    return order;
}

/// About as many of each age as careers bring about by themselves, so that each season some stop and
/// newcomers take their places, and the peloton stays as old as it is. Most old hands are helpers; a few
/// leaders are great talents.
int drawAge(int usualAge, int speciality, int place, int riders) {
    constexpr int captains = 3;
    const int talents = speciality == grandTours ? 25 : 8;  // percent
    if (place < captains && chance(talents)) return between(21, 23);
    if (chance(place < riders / 2 ? 18 : 45)) return between(34, 37);
    if (place >= riders / 4 && chance(18)) return between(18, 23);
    const int age = usualAge + between(-3, 7);
    return age > 33 ? between(28, 33) : std::max(age, 22);
}

/// Young riders have years of progress before them, and one in twelve a great future.
int drawPotential(int average, int age) {
    constexpr int most = 96;
    int room = between(0, 2);
    if (age < 28) {
        room += static_cast<int>((28 - age) * real(0.4, 1.4));
        if (chance(8)) room += 5;
    }
    return std::max(average, std::min(average + room, most));
}

std::vector<RiderPlan> planSquad(const Squad& squad, const Style& style, const Peloton& peloton,
                                 const SkillBook& book) {
    // The rich keep more riders: 22 to 28.
    const int riders = std::clamp(22 + (squad.level - 64) / 2, 22, 28);
    const std::vector<int> order = hierarchy(style, riders);
    const std::vector<int> values = averages(squad, riders);
    std::vector<RiderPlan> plans(riders);
    int spare = 0;  // points that specialists can't have; those behind them share them
    for (int i = 0; i < riders; ++i) {
        RiderPlan& plan = plans[i];
        plan.team = squad.team;
        plan.speciality = order[i];
        plan.average = book.averageFor(plan.speciality, values[i] + (spare > 0 ? 1 : 0));
        spare += values[i] - plan.average;
        plan.age = drawAge(squad.age, plan.speciality, i, riders);
        plan.potential = drawPotential(plan.average, plan.age);
        const bool home = chance(squad.home);
        plan.country = home ? squad.country : peloton.draw(plan.speciality);
        if (home) plan.region = squad.region;
    }
    return plans;
}

/// Those whom no team wanted: youngsters, riders past their best, and a few whom one should have kept.
RiderPlan planFreeRider(const Peloton& peloton) {
    RiderPlan plan;
    plan.speciality = between(1, specialities);
    plan.age = chance(25) ? between(18, 23) : between(23, 36);
    plan.average = 57 + between(0, 6) + between(0, 6);
    if (chance(8)) plan.average += between(3, 7);
    plan.potential = drawPotential(plan.average, plan.age);
    plan.country = peloton.draw(plan.speciality);
    return plan;
}

}  // namespace

std::vector<RiderPlan> planRiders(const QString& sources, World world, const SkillBook& book) {
    constexpr int freeRiderCount = 180;
    const std::map<QString, Style> styles = readStyles(sources);
    const Peloton peloton(sources, world);
    std::vector<RiderPlan> plans;
    const TableFile teams(sources + (world == World::men ? "/teams.tsv" : "/teams_women.tsv"));
    for (const auto& row : teams.rows()) {
        const auto style = styles.find(row.text("Style"));
        if (style == styles.end()) row.fail("no style " + row.text("Style") + " in squads.tsv");
        Squad squad;
        squad.team = row.integer("Code");
        squad.level = row.integer("Level");
        squad.star = row.integer("Star");
        squad.age = row.integer("Age");
        squad.home = row.integer("Home");
        squad.country = row.text("Country");
        if (row.text("Region") != "-") squad.region = row.text("Region");
        const std::vector<RiderPlan> members = planSquad(squad, style->second, peloton, book);
        plans.insert(plans.end(), members.begin(), members.end());
    }
    for (int i = 0; i < freeRiderCount; ++i) plans.push_back(planFreeRider(peloton));
    return plans;
}
