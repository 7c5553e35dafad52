/*
 * Gathers the state of the running career once, in `wake()`, and keeps the squad list in the order
 * that the player picks. The club, the balances, the day and the riders come from the database and
 * are held in members from then on. `sortBy()` reorders `squad_` and passes it to the model, while
 * `leave()` lets the loading cover close before the scene changes.
 */
#include "career_screen.h"

#include "engine.h"
#include "hand_over.h"
#include "loading_canvas.h"
#include "salaries.h"
#include "sqlite_control.h"

namespace {

constexpr double coverTime = 0.5;  // s until the cover has closed
constexpr int careersScene = 1;

}  // namespace

void CareerScreen::wake() {
    loadingCanvas_ = engine().find<LoadingCanvas>(LoadingCanvas::objectName);
    user_ = engine().find<TempUserData>(TempUserData::objectName);
    auto* sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    // Without either of these the page keeps its empty defaults; a missing loading canvas is
    // tolerated.
    if (!user_ || !sqLite) return;

    const QString& db = sqLite->paths[0];
    const auto [day, phase, season] = sqLite->GetDay(user_->gameID);
    day_ = day;
    // readSquad() adds this to the contract lengths, so it has to be set before that call.
    season_ = season;
    club_ = sqLite->GetClubData(db, user_->TeamID);
    Connection connection(db);
    balance_ = balanceOf(connection, Account::balance);
    tokens_ = balanceOf(connection, Account::tokens);
    readSquad(*sqLite);
}

void CareerScreen::start() {
    if (loadingCanvas_) loadingCanvas_->panel()->close();
}

void CareerScreen::readSquad(SQLiteControl& sqLite) {
    for (const RiderItem& rider : sqLite.GetRiderData(sqLite.paths[0], user_->TeamID, false)) {
        // The running season counts as the first of the contract: in season 3, a contract of 2
        // seasons ends in season 4.
        squad_.append({rider.Name + ' ' + rider.Surname, rider.Country, rider.Spec,
                       static_cast<int>(rider.Average), rider.Age, season_ + rider.Contract.Seasons - 1});
    }
    sort();
}

void CareerScreen::sortBy(const QString& field) {
    // Compares with the old field, so it has to run before `order_` changes. A new field starts
    // with its highest value, but names start from the beginning of the alphabet.
    descending_ = field == order_ ? !descending_ : field != "name";
    order_ = field;
    sort();
    emit sorted();
}

void CareerScreen::sort() {
    const QMetaObject& fields = CareerRider::staticMetaObject;
    const QMetaProperty field = fields.property(fields.indexOfProperty(order_.toLatin1()));
    std::stable_sort(squad_.begin(), squad_.end(), [&](const CareerRider& a, const CareerRider& b) {
        // Descending order swaps the riders, not the result: for 70 and 65 it asks whether 65 <
        // 70, which puts 70 first. Equal riders still compare false both ways, as std::stable_sort
        // requires.
        const QVariant first = field.readOnGadget(descending_ ? &b : &a);
        const QVariant second = field.readOnGadget(descending_ ? &a : &b);
        if (order_ == "name") return first.toString().localeAwareCompare(second.toString()) < 0;
        return first.toInt() < second.toInt();
    });
    riders_.set(squad_);
}

void CareerScreen::leave() {
    if (loadingCanvas_) loadingCanvas_->panel()->open();
    after(coverTime, &CareerScreen::goToCareers);
}

void CareerScreen::goToCareers() { engine().loadScene(careersScene); }

QString CareerScreen::managerName() const {
    return user_ ? user_->managerName + ' ' + user_->managerSurname : QString();
}

QString CareerScreen::money() const { return Salaries().ParseMoneyDecimal(balance_); }

#include "moc_career_screen.cpp"
