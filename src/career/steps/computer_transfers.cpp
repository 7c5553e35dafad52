/*
 * Builds the computer teams' squads for the next season. `NextSquad` holds the work on one team:
 * it starts from the number of riders who will be there and counts up with renewals and
 * agreements, and that number decides which rules apply and whether more riders are wanted.
 * Renewals lengthen the present contract, while signings and purchases go into RiderFutureContract
 * with the next season as their start. The draws share one random source, so changing their order
 * changes what comes out.
 */
#include "computer_transfers.h"

#include "career_change.h"
#include "new_rider.h"
#include "random.h"
#include "salaries.h"

#include <limits>
#include <span>

namespace {

// Riders for the next season
constexpr int smallSquad = 14;   // up to here every rider is welcome
constexpr int mediumSquad = 24;  // from here on nobody is needed
constexpr int mostSigned = 25;

/// A whole number from `from` to `to`; without a choice nothing is drawn.
struct Draw {
    int from, to;
    int operator()() const { return from == to ? from : Random::source().between(from, to); }
};
constexpr Draw oneOrTwo = {1, 2};

// Renewals

enum class Outcome { leave, retire, renewFor1, renewFor2, renewFor1Or2 };
using enum Outcome;

/// The first rule that fits a rider decides. A draw from 0 to `chance` that gives 0 brings `atZero`.
struct RenewalRule {
    // The average must be above this, not equal: exactly 0 goes on to the rules for -6.
    float ratingAbove;
    int oldest;
    // With 4, `atZero` is one case in five; with 1, one in two.
    int chance;  ///< 0: no draw
    Outcome atZero;
    Outcome otherwise = leave;
};
constexpr float anyRating = std::numeric_limits<float>::lowest();
constexpr int anyAge = std::numeric_limits<int>::max();

// Within a rating the ages must rise, as the first fit wins. A rider rated 3 and aged 27 passes
// the row for 25 and stops at the one for 29: a draw of 0 lets him leave, 1 to 4 renew for one or
// two seasons.
constexpr RenewalRule smallSquadRenewals[] = {
    // clang-format off
    {0,         25,     0, renewFor2},
    {0,         29,     4, leave,        renewFor1Or2},
    {0,         36,     2, leave,        renewFor1Or2},
    {0,         39,     2, retire,       renewFor1},
    {0,         anyAge, 0, retire},
    {-6,        29,     3, leave,        renewFor2},
    {-6,        36,     2, leave,        renewFor1Or2},
    {-6,        39,     3, renewFor1,    retire},
    {-6,        anyAge, 0, retire},
    {anyRating, 34,     2, renewFor1Or2, leave},
    {anyRating, 38,     0, leave},
    {anyRating, anyAge, 0, retire},
    // clang-format on
};
// The same rider, rated 3 and aged 27, comes to the row for 36 here: 0 or 1 is drawn, and only 0
// renews.
constexpr RenewalRule mediumSquadRenewals[] = {
    // clang-format off
    {0,         24,     0, renewFor2},
    {0,         36,     1, renewFor1Or2, leave},
    {0,         39,     4, renewFor1,    retire},
    {0,         anyAge, 0, retire},
    {-6,        29,     0, renewFor2},
    {-6,        36,     3, renewFor1Or2, leave},
    {-6,        39,     4, renewFor1,    retire},
    {-6,        anyAge, 0, retire},
    {anyRating, 34,     4, renewFor1Or2, leave},
    {anyRating, 38,     0, leave},
    {anyRating, anyAge, 0, retire},
    // clang-format on
};

// The result of the search is used without asking whether there is one, so a table must close with
// a row that fits everybody, with `anyRating` and `anyAge`.
Outcome outcomeFor(std::span<const RenewalRule> rules, const RiderItem& rider) {
    const auto rule = std::find_if(rules.begin(), rules.end(), [&](const RenewalRule& each) {
        return rider.Average > each.ratingAbove && rider.Age <= each.oldest;
    });
    return Draw{0, rule->chance}() == 0 ? rule->atZero : rule->otherwise;
}

// Free riders

/// A free rider is signed when a draw from 0 to the chance gives 0. The ten best have a chance of their own.
struct SigningRule {
    int oldest;
    int chanceOfBest;
    int chance;
    // How long the contract runs; {3, 3} gives 3 and takes nothing from the random source.
    Draw seasons;
};
constexpr int oldestSigned = 39;
// A rider of 28 in fifth place falls under the first row: 0 or 1 is drawn, and 0 signs him for 3
// seasons. In fifteenth place the draw goes up to 2.
constexpr SigningRule smallSquadSignings[] = {
    {30, 1, 2, {3, 3}}, {35, 1, 3, {2, 2}}, {oldestSigned, 2, 3, oneOrTwo}};
constexpr SigningRule mediumSquadSignings[] = {
    {30, 2, 3, {3, 3}}, {35, 3, 4, {2, 2}}, {oldestSigned, 3, 5, oneOrTwo}};
constexpr int bestRiders = 10;

/// The role in the contract of a free rider.
int contractRole(int speciality) {
    constexpr std::array roles = {6, 2, 3, 6, 4, 5, 5};  // by the specialities 1 to 7
    if (speciality >= 1 && speciality <= static_cast<int>(roles.size())) return roles[speciality - 1];
    constexpr std::array others = {3, 6, 1, 1, 1};
    // For specialities outside 1 to 7. Role 1 stands in the list three times, which gives it the
    // most weight.
    return Random::source().oneOf(others);
}

/// The work on one team. Whom it has agreed with, nobody else can have.
class NextSquad {
public:
    NextSquad(Connection& connection, const CareerDay& today, int team, int size)
        : connection_(connection), today_(today), team_(team), size_(size) {}

    void renew() {
        if (size_ > mediumSquad) return;
        // Settled before the loop: `size_` grows with the renewals, but the same table serves for
        // the whole squad.
        const bool isSmall = size_ <= smallSquad;
        const std::span<const RenewalRule> rules =
            isSmall ? std::span<const RenewalRule>(smallSquadRenewals) : mediumSquadRenewals;
        for (const RiderItem& rider : ridersInLastYear(connection_, team_)) {
            const Outcome outcome = outcomeFor(rules, rider);
            if (outcome == leave) continue;
            if (outcome == retire) {
                connection_.run("UPDATE RiderContract SET Status = 1 WHERE RiderCode = ?", rider.RiderCode);
                // `replaceRetired` works this number off later. A rider who stops doesn't count in
                // `size_`.
                ++retired_;
                continue;
            }
            const int seasons = outcome == renewFor1Or2 ? oneOrTwo() : outcome == renewFor1 ? 1 : 2;
            // The new seasons are added to those that are left: 1 left and a renewal for 2 make 3.
            connection_.run("UPDATE RiderContract SET Seasons = Seasons + ?, Status = 2 WHERE RiderCode = ?",
                            seasons, rider.RiderCode);
            ++size_;
        }
    }

    void signFreeRiders() {
        if (size_ > mediumSquad) return;
        const bool isSmall = size_ <= smallSquad;
        const auto& rules = isSmall ? smallSquadSignings : mediumSquadSignings;
        const QList<RiderItem> riders = bestFreeRiders(connection_);
        for (int place = 0; place < riders.size(); ++place) {
            const RiderItem& rider = riders[place];
            const int role = contractRole(rider.Spec);
            const auto rule = std::find_if(std::begin(rules), std::end(rules),
                                           [&](const SigningRule& each) { return rider.Age <= each.oldest; });
            // Riders over 39 fit no rule. A squad that began as small has no upper limit here,
            // while a medium one signs nobody more once it has over 25.
            if (rule == std::end(rules) || (!isSmall && size_ > mostSigned)) continue;
            if (Draw{0, place < bestRiders ? rule->chanceOfBest : rule->chance}() != 0) continue;
            sign(rider, role, rule->seasons());
        }
    }

    void complete() {
        if (size_ > smallSquad) return;
        for (const RiderItem& rider : bestFreeRiders(connection_)) {
            // The size is asked again for each rider: a squad of 12 signs three, and the rest of
            // the list passes. If the list is too short, the squad stays below 15.
            if (size_ <= smallSquad && rider.Age <= oldestSigned) sign(rider, contractRole(rider.Spec), 1);
        }
    }

    void buy() {
        const int level = connection_.value("SELECT Level FROM Team WHERE TeamCode = ?", team_).toInt();
        // Together with `above` this sets the range around the team's level: at level 70, draws of
        // 2 and 3 give the limits 68 and 73. Both are drawn before the size is checked, so a full
        // squad uses up two draws as well.
        const int below = Random::source().between(1, 3);
        const int above = Random::source().between(1, 3);
        if (size_ > mediumSquad) return;
        const QList<RiderItem> riders =
            ridersToBuy(connection_, team_, today_.team, level - below, level + above);
        // With -1 `mid` gives the whole list, with 1 just the first rider. This is decided once,
        // so a small squad goes through the whole list even while it grows.
        for (const RiderItem& rider : riders.mid(0, size_ <= smallSquad ? -1 : 1)) {
            // Role, salary and bonus stay as in his present contract. Only the seasons are new: 2
            // or 3 up to the age of 29, 1 or 2 after that.
            ContractItem contract = rider.Contract;
            contract.Seasons = rider.Age <= 29 ? Draw{2, 3}() : oneOrTwo();
            agree(rider, contract);
        }
    }

    /// Somebody new begins for each one who stops.
    void replaceRetired() {
        // Counts down to 0, so a second call would add nobody. The newcomers go to the free pool,
        // team 0, and not to this team.
        for (; retired_ > 0; --retired_) insertRider(connection_, makeRider(connection_, anyNewcomer()), 0);
    }

private:
    void sign(const RiderItem& rider, int role, int seasons) {
        const Salaries salaries;
        // The salary follows the rider's average and speciality, not what his present contract
        // says.
        agree(rider, {.Role = role,
                      .Seasons = seasons,
                      .Salary = salaries.ReturnSalary(rider.Average, rider.Spec),
                      .Bonus = salaries.ReturnBonus(rider.Contract.Role, rider.Spec)});
    }

    /// The rider keeps his objectives.
    void agree(const RiderItem& rider, const ContractItem& contract) {
        // `?1` stands in both statements, so the rider's code is given once. His TeamCode isn't
        // touched: the agreement alone doesn't move him.
        connection_.run(
            "INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses,"
            " Objetivo1, Objetivo2, Objetivo3, NewTeam) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10);"
            "UPDATE RiderContract SET Status = 2 WHERE RiderCode = ?1",
            rider.RiderCode, contract.Role, contract.Seasons, today_.season + 1, contract.Salary,
            contract.Bonus, rider.Contract.Objetivo1, rider.Contract.Objetivo2, rider.Contract.Objetivo3,
            team_);
        ++size_;
    }

    Connection& connection_;
    // Only referred to, like the connection, so both must live longer than this object.
    const CareerDay& today_;
    const int team_;
    int size_;  ///< riders who will be there next season
    int retired_ = 0;
};

}  // namespace

void OtherRenewAndTransfers(Connection& connection, const CareerDay& today, int team) {
    NextSquad squad(connection, today, team, sizeOfNextSquad(connection, team));
    // Renewals come first, since they fill the squad and so limit the signings and purchases.
    // Replacing the retired comes last, so this team can't sign those newcomers on the same day.
    squad.renew();
    squad.signFreeRiders();
    squad.buy();
    squad.replaceRetired();
}

void completeSquads(Connection& connection, const CareerDay& today) {
    // Counts those who have agreed with the team, and those whose contract goes on and who have
    // agreed with nobody. Without the NOT IN a rider could count twice, or for the team he is
    // leaving. With 5 and 8 the size is 13, and `complete` looks for two more.
    const QString size =
        "SELECT (SELECT count(*) FROM RiderFutureContract WHERE NewTeam = ?1) + (SELECT count(*) FROM Rider"
        " INNER JOIN RiderContract USING (RiderCode) WHERE TeamCode = ?1 AND Seasons > 1"
        " AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract))";
    for (const int team : teamCodes(connection)) {
        if (team == today.team) continue;
        NextSquad(connection, today, team, connection.value(size, team).toInt()).complete();
    }
}

RiderWish anyNewcomer() {
    RiderWish wish;
    wish.speciality = Random::source().between(1, 9);
    wish.country = drawCountry();
    // From 0 to 10: 0 brings a bonus of 3 to 5, 1 to 4 bring 1 or 2, and 5 to 10 bring none.
    const int talent = Random::source().between(0, 10);
    wish.bonus = talent == 0 ? Random::source().between(3, 5) : talent <= 4 ? oneOrTwo() : 0;
    return wish;
}
