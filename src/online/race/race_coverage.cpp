/*
 * Turns what the host sends into what the screen shows. Redraw reads a new text into race_, turns
 * its events and refused orders into headlines, and ends in refresh, which rebuilds cards, offers,
 * groups and the left panel from race_. News and the wait for the result share one headline:
 * announce shows news for a limited time, and HideHeadline then lets the wait take its place. The
 * panel rests on side_, shownGroup_ and order_, from which fillSide makes its list at every
 * refresh and whenever the player switches.
 */
#include "online_field.h"
#include "race_client.h"
#include "short_name.h"

#include "engine.h"

namespace {

// Also tells the wait for the result from other news: Redraw replaces a headline with this word,
// and no other that is still up.
constexpr auto waitWord = "txtResultIn";

/// The nearest that can be chosen: in an echelon, riders have a limit of 99 %.
int stepOf(int percent) { return std::clamp((percent - 65) / 10, 0, 3); }

}  // namespace

// What the screen shows of the race while it runs

void RaceClient::Redraw() {
    const PublishedRace& race = myPlayer->race();
    const bool isSame = race.raceString == told_;
    if (isSame && speedData == race.speedData) return;
    speedData = race.speedData;
    // With a new speed but the same text there is nothing to read, and reading it would tell its
    // events again. The offers depend on the speed, so they are still made anew.
    if (isSame) return refresh();
    told_ = race.raceString;
    // Group numbers may shift with the new text, so the riders of the shown group are noted before
    // race_ is read. Afterwards they tell which number to follow.
    QList<int> shown;
    for (const RaceRider& rider : race_.riders()) {
        if (rider.Group == shownGroup_) shown.append(rider.RiderCode);
    }
    const QList<FollowedRace::Event> events = race_.read(race);
    if (side_ == Group) followGroup(race_.groupOfMost(shown));
    for (const FollowedRace::Event& event : events) {
        const RaceRider* rider = race_.rider(event.rider);
        if (event.gain > 0) {
            feed_.ShowPoints(*rider, event.kind, event.gain);
        } else {
            feed_.ShowMessage(*rider, event.kind);
        }
        announce(feed_.newest());
    }
    // Has to come after the reading, as the orders are settled against the race as it now stands.
    for (const int refused : sent_.settle(race_)) {
        const RaceRider* rider = race_.rider(refused);
        announce({.icon = "block", .word = "txtNoOrdersNow", .rider = shortName(*rider), .isOwn = true});
    }
    if (!hasHeadline_ || headline_.word == waitWord) announceResult();
    showPlayers();
    emit told();
    refresh();
}

void RaceClient::refresh() {
    if (!PlayerReady) return;
    QList<OwnRoadRider> cards;
    for (const int code : myTeamRiders_) {
        if (const RaceRider* rider = race_.rider(code)) cards.append(cardOf(*rider));
    }
    // Pointers into cards let the places follow the groups while the cards keep their own order.
    // Riders in groups 3, 1 and 3 get places 1, 0 and 2.
    std::vector<OwnRoadRider*> byGroup;
    for (OwnRoadRider& card : cards) byGroup.push_back(&card);
    std::ranges::stable_sort(byGroup, {}, &OwnRoadRider::group);
    for (int place = 0; OwnRoadRider * card : byGroup) card->place = place++;
    riders_.set(cards);

    if (const RaceRider* rider = chosen()) {
        rider_ = cardOf(*rider);
        stats_ = statsOf(race_, *rider);
        QList<RoadOffer> offers = OrderRules::offersTo(*rider, speedData, attacksLeft());
        using Order = SentOrders::Order;
        // Matched to the offers by index, so this has to keep the order in which offersTo lists
        // them, and be no shorter.
        constexpr std::array kinds = {Order::pull, Order::echelon, Order::attack, Order::answer};
        for (int i = 0; i < offers.size(); ++i) {
            // An offer that is active also counts as sent while a stop is under way, since that is
            // what pressing it again asks for.
            offers[i].isSent = sent_.has(selectedRider_, kinds[i]) ||
                               (offers[i].isActive && sent_.has(selectedRider_, Order::stop));
            if (!isConnected_) offers[i].lock = "txtConnecting";
        }
        offers_.set(offers);
    }
    groups_.set(groupLines(race_));
    groupOrder_ = middleRiders(groups_.list(), race_);
    marks_ = groupMarks(race_, chosen());
    fillSide();
    emit redrawn();
}

OwnRoadRider RaceClient::cardOf(const RaceRider& rider) const {
    const OnlineDeed& deed = onlineDeed(rider.OrderStatus);
    // In a time trial, merely riding in a group says nothing, so the card names his position
    // instead.
    const bool ridesForTime = race_.isTrial && rider.OrderStatus == OnlineOrder::inGroup;
    return {.code = rider.RiderCode,
            .name = shortName(rider),
            .fullName = rider.Name + ' ' + rider.Surname,
            .portrait = portraits_.value(rider.RiderCode),
            .speciality = rider.Spec,
            .group = rider.Group,
            .deedIcon = deed.icon,
            .deed = ridesForTime ? "txtPosition" : deed.word,
            .condition = rider.Condition,
            .explosiveness = rider.CurrentExpl,
            .effort = rider.CurrentEffort,
            .speed = static_cast<double>(rider.Speed),
            .isSpent = OrderRules::isSpent(rider),
            .isIn = OrderRules::isIn(rider),
            .arrival = race_.isTrial || OrderRules::hasArrived(rider) ? rider.InRacePos : 0,
            .canAnswer = OrderRules::canAnswer(rider) && isConnected_ &&
                         !sent_.has(rider.RiderCode, SentOrders::Order::answer),
            .isPulling = OrderRules::isCarriedOut(OnlineCommand::pull, rider),
            .hasFreeEffort = OrderRules::takesOrders(rider) && isConnected_,
            .effortStep = stepOf(sent_.effortOf(rider)),
            .limitStep = stepOf(sent_.limitOf(rider))};
}

int RaceClient::lowestLimit() const {
    const RaceRider* rider = chosen();
    return rider ? stepOf(OrderRules::effortOrdered(*rider)) : 0;
}

/// That of the head of the race, if the chosen rider has given up.
RoadGroupFacts RaceClient::chosenGroup() const {
    // Each group is a copy, so the chosen rider's own distance can replace the group's in a time
    // trial without touching groups_.
    for (RoadGroupFacts group : groups_.list()) {
        if (group.number != rider_.group) continue;
        if (race_.isTrial) group.km = kmOf(race_, *chosen());
        return group;
    }
    return groups_.list().value(0);
}

void RaceClient::SpecialReceived(int RiderCode, int SpecialType) {
    const RaceRider* rider = race_.rider(RiderCode);
    if (rider && feed_.showWinner(*rider, SpecialType)) announce(feed_.newest());
}

// The headline stays for as long as it is news.

void RaceClient::announce(const OnlineNews& news) {
    constexpr double time = 6;  // s
    headline_ = news;
    hasHeadline_ = true;
    // Without this, the timer of the previous news would hide this one early: news that comes 4 s
    // after another would be gone after 2 s instead of 6.
    cancel(&RaceClient::HideHeadline);
    after(time, &RaceClient::HideHeadline);
    emit headlineChanged();
}

void RaceClient::HideHeadline() {
    // Cleared first, or announceResult would take the hidden headline for one still shown and
    // might not put the wait back.
    hasHeadline_ = false;
    announceResult();
    emit headlineChanged();
}

/// Once somebody has won, how long the others take is the news whenever there is no other.
void RaceClient::announceResult() {
    const int minutes = race_.minutesToResult();
    const QString told = QString::number(minutes);
    // The wait has no timer of its own. It stays until news replaces it, and is set again only
    // when the number of minutes changes.
    if (minutes == 0 || (hasHeadline_ && headline_.rider == told)) return;
    headline_ = {.icon = "schedule", .word = waitWord, .rider = told};
    hasHeadline_ = true;
    emit headlineChanged();
}

// The panel at the left

void RaceClient::showSide(int side) {
    // Asking for the open side closes it, so code that only wants new contents calls fillSide
    // instead.
    side_ = side == side_ ? int{NoSide} : side;
    fillSide();
    emit sideChanged();
}

void RaceClient::fillSide() {
    if (side_ == Standings) {
        listed_.set(standings(race_, order_));
    } else if (side_ == Group) {
        listed_.set(groupMembers(race_, shownGroup_));
    }
    emit sideFilled();
}

void RaceClient::OpenCloseRiderStats() { showSide(Stats); }

void RaceClient::ShowGroup(int number) {
    if (!race_.group(number)) return;
    // The number is stored before the choice. With group 2 open, asking for 3 only refills the
    // list, and asking for 3 again closes the panel. If another side or none is open, showSide
    // opens the groups even when the number is the same.
    const bool isOther = std::exchange(shownGroup_, number) != number;
    if (side_ != Group || !isOther) return showSide(Group);
    fillSide();
    emit sideChanged();
}

void RaceClient::ShowGroupPopup(int riderCode) { ShowGroup(groupOf(riderCode)); }

int RaceClient::groupOf(int riderCode) const {
    const RaceRider* rider = race_.rider(riderCode);
    return rider ? rider->Group : 0;
}

/// A group gets another number whenever one before it comes or goes.
void RaceClient::followGroup(int number) {
    if (number == 0) return showSide(NoSide);
    // The list isn't filled here: Redraw calls this before its refresh, which does so from the new
    // race.
    if (std::exchange(shownGroup_, number) != number) emit sideChanged();
}

void RaceClient::OpenClasPopUp() {
    order_ = RaceOrder::position;
    showSide(Standings);
}

void RaceClient::ShowClas(int OrderBy) {
    // The number comes from the screen as a plain int, so it is checked before the cast. Unlike
    // OpenClasPopUp, this neither opens nor closes the panel.
    if (OrderBy < 0 || OrderBy > static_cast<int>(RaceOrder::mountain)) return;
    order_ = static_cast<RaceOrder>(OrderBy);
    fillSide();
    emit sideChanged();
}
