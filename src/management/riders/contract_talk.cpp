/*
 * Weighs a contract offer while it is being changed and gives the rider's answer once it is made.
 * A talk begins with lay, which sets up the offer, both sliders and the first judgement. Later
 * changes run down one chain: the salary is judged, then the bonus, then the total, which
 * announces the change; a change of seasons enters at the total. MakeOffer leads to judgeOffer,
 * which ends in a full role, a refusal or a signature.
 */
#include "contract_talk.h"

#include "log.h"
#include "numbers.h"
#include "role_limits.h"
#include "season_growth.h"
#include "sqlite_control.h"

#include <algorithm>
#include <cmath>

namespace {

// Amounts in parts of what the rider asks for, worked out in single precision
constexpr float leastSalary = 0.65F;
constexpr float mostSalary = 2.05F;
constexpr float leastBonus = 0.55F;
constexpr float mostBonus = 2.05F;

// What counts for him
constexpr float salaryWeight = 0.85F;
constexpr float bonusWeight = 0.15F;
constexpr float seasonWeight = 0.02F;  // each

constexpr std::array objectives = {&ContractItem::Objetivo1, &ContractItem::Objetivo2,
                                   &ContractItem::Objetivo3};

// Rounds down, so 0.65 of 1001 is 650.
int part(float share, int whole) { return static_cast<int>(std::floor(share * static_cast<float>(whole))); }

QString text(float value) { return Numbers::shortest(value); }

}  // namespace

ContractTalk::ContractTalk(const TalkRules& rules) : rules_(rules) {
    salarySlider_.onChange([this] { UpdateSalary(); });
    bonusSlider_.onChange([this] { UpdateBonus(); });
}

RiderRow ContractTalk::rider() const { return RiderRow::of(*manager, manager->selectedRider); }
bool ContractTalk::isFading() const { return manager->selectedRider.Age + 1 >= declineBegins; }
QString ContractTalk::ParseMoney(double money) const {
    return manager->salaries.ParseMoney(static_cast<int>(money));
}
double ContractTalk::satisfaction() const { return manager->selectedRider.Status.Satisfaction; }

int ContractTalk::wish() const {
    const RiderItem& rider = manager->selectedRider;
    return manager->salaries.ReturnSalary(rider.Average, rider.Spec);
}

int ContractTalk::bonusWish() const {
    return manager->salaries.ReturnBonus(newOffer.Role, manager->selectedRider.Spec);
}

// The offer

void ContractTalk::lay(int seasons) {
    // Replaces the whole offer, so layRaces can write its objectives only afterwards. Salary and
    // bonus follow once the sliders stand.
    newOffer = {.Role = rules_.firstRole ? rules_.firstRole : manager->selectedRider.Contract.Role,
                .Seasons = seasons,
                .StartSeason = manager->day[2],
                .Status = manager->UserData.TeamCode};
    layRaces();

    const int wished = wish();
    // With a wish of 1000 and a first salary of 1.2, the slider stands at 1200 between 650 and
    // 2050.
    salarySlider_.setQuietly(rules_.firstSalary * static_cast<float>(wished), part(leastSalary, wished),
                             part(mostSalary, wished));
    desiredSalary_ = salarySlider_.value();
    const int bonus = bonusWish();
    bonusSlider_.setQuietly(bonus, part(leastBonus, bonus), part(mostBonus, bonus));

    // When he asks by role, the range and the desired salary stay as just laid; otherwise both are
    // worked out again for the role.
    if (rules_.asksByRole) {
        judgeSalary();
    } else {
        RecalculateSalary(true);
    }
    // Puts the slider's own amount back, since judgeSalary stores the amount weighted by role when
    // he asks by role.
    newOffer.Salary = static_cast<int>(salarySlider_.value());
    RecalculateBonus();
    emit opened();
}

void ContractTalk::layRaces() {
    const RiderItem& rider = manager->selectedRider;
    races_.clear();
    for (size_t place = 0; place < objectives.size(); ++place) {
        int code = rider.Contract.*objectives[place];
        // A 0 means that the contract names no race in this place, so the drawn one of the same
        // place fills it.
        if (code == 0) code = manager->objectiveRaces.drawnFor(rider, manager->races)[place];
        newOffer.*objectives[place] = code;
        races_.append({code, manager->sqLite->GetRaceName(manager->db(), code)});
    }
}

void ContractTalk::ChangeRole(int index) {
    newOffer.Role = index + 1;
    const int bonus = bonusWish();
    // The bonus slider has to be ready before RecalculateSalary, which ends by judging the bonus
    // that stands on it.
    bonusSlider_.setRange(part(leastBonus, bonus), part(mostBonus, bonus));
    bonusSlider_.set(bonus);
    RecalculateSalary(true);
}

void ContractTalk::setSeasons(int seasons) {
    newOffer.Seasons = seasons;
    Log::write(QString("Seasons: %1").arg(seasons));
    OverallSatisfaction();
}

void ContractTalk::CheckRaces(int pos) {
    if (!canDropRaces()) return;
    PromisedRace& race = races_[pos - 1];
    race.isPromised = !race.isPromised;
    // The code stays in the list of races, so a race that was taken back can be promised again.
    newOffer.*objectives[pos - 1] = race.isPromised ? race.code : 0;
    emit offerChanged();
}

void ContractTalk::UpdateSalary() {
    // Moving the slider must not change what he is shown to desire, hence false.
    RecalculateSalary(false);
    newOffer.Salary = static_cast<int>(salarySlider_.value());
    emit offerChanged();
}

void ContractTalk::UpdateBonus() { RecalculateBonus(); }

// What the rider thinks of it

int ContractTalk::judgeSalary() {
    roleFactor_ = manager->salaries.ReturnSatisfaction(newOffer.Role, manager->selectedRider.Spec);
    // Take a factor of 1.25, a wish of 1000 and an offer of 1200, which is worth 1500. Asking by
    // role, he wants 1250 and the satisfaction is 1.2; otherwise he wants 1000 and it is 1.5.
    const int asked = rules_.asksByRole ? part(roleFactor_, wish()) : wish();
    const auto offered = static_cast<float>(salarySlider_.value());
    const float worth = std::floor(roleFactor_ * offered);
    newOffer.Salary = static_cast<int>(rules_.asksByRole ? worth : offered);
    currentSatisfaction = worth / static_cast<float>(asked);
    Log::write("Mult: " + text(roleFactor_));
    Log::write(QString("Desired: %1 Offer: %2. Satisfaction: %3")
                   .arg(asked)
                   .arg(text(worth))
                   .arg(text(currentSatisfaction)));
    return asked;
}

void ContractTalk::RecalculateSalary(bool updateDesired) {
    const int asked = judgeSalary();
    // An amount asked by role holds the factor already, and applying it again would count it
    // twice. Where the range follows the role, 1000 at a factor of 1.25 gives a middle of 1250 and
    // a range from 812 to 2562.
    const int middle = rules_.asksByRole || !rules_.rangeFollows ? asked : part(roleFactor_, asked);
    salarySlider_.setRange(part(leastSalary, middle), part(mostSalary, middle));
    if (updateDesired) {
        const auto wanted = static_cast<float>(asked);
        // An asked 1000 at a factor of 1.25 gives 800 + 300 = 1100. The range must be set before
        // this, as it bounds the result.
        desiredSalary_ = std::clamp<double>(wanted / roleFactor_ + 0.3F * wanted, salarySlider_.from(),
                                            salarySlider_.to());
    }
    RecalculateBonus();
}

void ContractTalk::RecalculateBonus() {
    const int asked = bonusWish();
    newOffer.Bonus = static_cast<int>(bonusSlider_.value());
    // With a cap of 1, a generous bonus can't make up for a low salary; a cap of 1000 lies far
    // beyond what the slider allows.
    currentBonusSatisfaction =
        std::min(static_cast<float>(newOffer.Bonus) / static_cast<float>(asked), rules_.mostBonus);
    Log::write(QString("Desired bonus: %1 Offer: %2. Satisfaction: %3")
                   .arg(asked)
                   .arg(newOffer.Bonus)
                   .arg(text(currentBonusSatisfaction)));
    OverallSatisfaction();
}

void ContractTalk::OverallSatisfaction() {
    const auto seasons = static_cast<float>(newOffer.Seasons);
    // A salary at 1.2, a bonus at 1 and two seasons make 0.15 + 1.02 + 0.04 = 1.21.
    totalSatisfaction = bonusWeight * currentBonusSatisfaction;
    totalSatisfaction += salaryWeight * currentSatisfaction;
    totalSatisfaction += seasonWeight * seasons;
    Log::write(QString("Salary: (85%) %1 Bonus: (15%) %2 Seasons: %3 (+%4%)")
                   .arg(text(currentSatisfaction), text(currentBonusSatisfaction))
                   .arg(newOffer.Seasons)
                   .arg(2 * newOffer.Seasons));
    Log::write((totalSatisfaction >= 1 ? "OFERTA ACEPTABLE: " : "OFERTA INSUFICIENTE: ") +
               text(totalSatisfaction));
    emit offerChanged();
}

// The answer

void ContractTalk::MakeOffer() {
    // An open answer blocks the next offer until it is closed.
    if (lock().isEmpty() && !answerPanel_.isOpen())
        manager->agree({.money = fee()}, [this] { judgeOffer(); });
}

void ContractTalk::judgeOffer() {
    manager->SuperLock();
    Log::write(QString("Seasons: %1").arg(newOffer.Seasons));
    // Looked at before the money, so an offer for a full role costs him no satisfaction.
    if (isRoleFull()) {
        Log::write(QString("Too much riders with that role : %1").arg(newOffer.Role));
        answerWith(RoleFull);
    } else if (!isEnough()) {
        Log::write("OfertaMala");
        refuse();
    } else {
        Log::write("OfertaBuena");
        if (sign()) answerWith(Accepted);  // a failure is told
    }
}

bool ContractTalk::isRoleFull() const {
    const QString sql =
        "SELECT Role, count(*) FROM RiderContract WHERE RiderCode IN"
        " (SELECT RiderCode FROM Rider WHERE TeamCode = %1) GROUP BY Role";
    const int limit = newOffer.Role >= 1 && newOffer.Role <= static_cast<int>(roleLimits.size())
                          ? roleLimits[newOffer.Role - 1]
                          : 0;
    for (const auto& [role, riders] :
         manager->sqLite->Obtener2EnterosPorLineas(manager->db(), sql.arg(manager->UserData.TeamCode))) {
        if (role == newOffer.Role) return riders > limit;
    }
    // The query gives no row for a role that nobody in the team has, and such a role can't be
    // full.
    return false;
}

void ContractTalk::refuse() {
    StatusItem& status = manager->selectedRider.Status;
    // A total of 0.8 costs 10 + 0.2 * 50 = 20 points, so 60 becomes 40. The loss stops at 0.
    const float left = std::max(0.0F, status.Satisfaction - (10 + (1 - totalSatisfaction) * 50));
    // Stored first: if that fails, the rider in memory keeps his satisfaction and no answer opens.
    if (!manager->sqLite->UpdateSatisfaction(manager->db(), manager->selectedRider.RiderCode, left)) {
        return manager->tellFailure();
    }
    status.Satisfaction = static_cast<float>(Numbers::roundHalfEven(left));  // as it is stored
    answerWith(TooLow);
}

void ContractTalk::answerWith(Answer answer) {
    answer_ = answer;
    answeredRole_ = newOffer.Role;
    emit offerChanged();
    // Opened last, when the answer and its role are already set and announced.
    answerPanel_.open();
}

#include "moc_contract_talk.cpp"
