/*
 * Reads a rider into the manager's selectedRider and derives from him what the card shows and
 * whether talks may begin. Opening either changes to the card's window or, for an unknown rider,
 * opens the scouting panel over the current one; a finished scouting then opens the card. The
 * signal filled() refreshes the card and the choice in the lists, while marked() makes a shown
 * list read its riders again. A code of 0 means that nobody is shown, even though selectedRider
 * keeps the last one.
 */
#include "other_rider_screen.h"

#include "ads.h"
#include "hiring_screen.h"
#include "log.h"
#include "rider_contracts.h"
#include "sqlite_control.h"
#include "team_squad_screen.h"
#include "transfer_market.h"

#include <algorithm>

const OtherRidersList* OtherRiderScreen::list() const {
    return dynamic_cast<const OtherRidersList*>(manager->screenInPlay());
}

int OtherRiderScreen::cardBehind(int window) const {
    // A list brings its own card window. Elsewhere the card is the one that leads back to the
    // given window, as 50 does to 24, or else the first.
    if (const OtherRidersList* const riders = list()) return riders->cardWindow();
    const QList<int>& own = manager->windowsOf(*this);
    const auto leadsBack = [&](int card) { return manager->windowBehind(card) == window; };
    const auto found = std::find_if(own.begin(), own.end(), leadsBack);
    return found == own.end() ? own.first() : *found;
}

void OtherRiderScreen::OpenTeamRider(bool isRider, int code, int scouted) {
    Log::write(isRider ? "Rider" : "Team");
    isRider ? OpenOtherRider(code, scouted) : manager->screen<TeamSquadScreen>().OpenOtherSquad(code);
}

void OtherRiderScreen::OpenOtherRider(int OtherRiderCode, int Scouted) {
    const int card = cardBehind(manager->currentWindow);
    scoutRiderTween_.close();
    // In window() itself the card opens even for an unknown rider.
    if (scouting().isNeeded && card != window() && Scouted == 0) {
        read(OtherRiderCode);
        // The passed mark can be 0 for a rider who is known anyway, being in the team or about to
        // join it; that shows only after reading him.
        if (!isKnown()) {
            scoutRiderTween_.open();
            emit filled();
            return;
        }
    }
    manager->ChangeWindow(card);
    FillOtherRider(OtherRiderCode);
    // Comes last, since code() must already name the new rider.
    opened();
}

// Fills the fields in order of need: the notice relies on selectedRider, code_ and joinsUs_. The
// first reason found wins, so the later checks run only while the notice is empty.
void OtherRiderScreen::read(int riderCode) {
    manager->selectedRider = manager->sqLite->GetOneRiderData(manager->db(), riderCode, false);
    code_ = riderCode;
    const int team = manager->selectedRider.TeamCode;
    team_ = team <= TeamCodes::lastTeam ? manager->sqLite->GetClubData(manager->db(), team).Name : QString();
    joinsUs_ = manager->sqLite->GetRiderFutureContract(manager->db(), riderCode, manager->UserData.TeamCode)
                   .Seasons >= 1;
    notice_ = team == manager->UserData.TeamCode ? "txtInYourTeam" : joinsUs_ ? joinsWord() : findNotice();
    if (notice_.isEmpty() && manager->screen<HiringScreen>().isOver()) notice_ = "txtTooUnhappyToTalk";
    if (notice_.isEmpty() && manager->isLastDay()) notice_ = manager->farewell();
    if (notice_.isEmpty() && !hasRoom()) notice_ = "txtSquadFull";
}

/// Who waits in the reserve joins only if there is room.
QString OtherRiderScreen::joinsWord() const {
    Connection connection(manager->db());
    const auto squad = nextSeasonSquad(connection, manager->UserData.TeamCode);
    if (std::ranges::find(squad, code_, &RiderItem::RiderCode) != squad.end()) return "txtJoinsNextSeason";
    // He has signed but has no place in the next squad; a farewell word takes precedence over the
    // full squad.
    const QString farewell = manager->farewell();
    return farewell.isEmpty() ? "txtNextSquadFull" : farewell;
}

bool OtherRiderScreen::hasRoom() const {
    Connection connection(manager->db());
    const int team = manager->UserData.TeamCode;
    const int squad = connection.value("SELECT count(*) FROM Rider WHERE TeamCode = ?", team).toInt();
    const bool staysOn = manager->seasonsLeft() > 1;
    const bool hasRoomNow = squad < squadLimit && !manager->isLastDay();
    // Room in either season is enough. A full squad today still allows talks if next season's has
    // a place, but not in the last season, when only today's counts.
    return hasRoomNow || (staysOn && sizeOfNextSquad(connection, team) < squadLimit);
}

void OtherRiderScreen::FillOtherRider(int RiderCode) {
    Log::write(QString::number(RiderCode));
    read(RiderCode);
    Log::write(isShortlisted() ? "In portfolio" : "Not in portfolio");
    emit filled();
}

QString OtherRiderScreen::findNotice() const {
    constexpr int retires = 1;
    constexpr int settled = 2;
    const RiderItem& rider = manager->selectedRider;
    if (rider.Contract.Status == retires) return "txtRetiresAfterContract";
    if (rider.Contract.Status == settled) return "txtFutureSettled";
    const bool hasTeam = rider.TeamCode <= TeamCodes::lastTeam;
    // A rider in his last season can't be approached before lastSeasonTalks; one without a team is
    // exempt.
    if (hasTeam && rider.Contract.Seasons == 1 && manager->day[0] < lastSeasonTalks)
        return "txtTalksFromDay50";
    return {};
}

bool OtherRiderScreen::canTalk() const {
    // The code is checked because selectedRider outlives leave().
    return code_ != 0 && (isKnown() || !scouting().isNeeded) && notice_.isEmpty();
}

// What is known of him

bool OtherRiderScreen::isKnown() const {
    const RiderItem& rider = manager->selectedRider;
    return isScouted(rider.Scouted, lead()) || rider.TeamCode == manager->UserData.TeamCode || joinsUs_;
}

QList<RiderSkill> OtherRiderScreen::skills() const {
    QList<RiderSkill> skills = skillsOf(manager->selectedRider.Stats);
    if (!isKnown()) {
        // Keeps the words, so the card can still name the skills without their values.
        for (RiderSkill& skill : skills) skill = {skill.word, -1, 0};
    }
    return skills;
}

QList<RiderTrait> OtherRiderScreen::traits() const {
    return isKnown() ? traitsOf(manager->selectedRider.Stats) : QList<RiderTrait>();
}

void OtherRiderScreen::ScoutWithToken() {
    if (scoutRiderTween_.isOpen()) scout(code_, scouting().price);
}

void OtherRiderScreen::ScoutWithAd() {
    if (!scoutRiderTween_.isOpen()) return;
    // The code is copied, as another rider may be on the card by the time the video ends.
    manager->uAds->ScoutRiderAd([this, code = code_] { ReturnFromScoutAd(code); });
}

void OtherRiderScreen::scout(int riderCode, int tokens) {
    const auto report = [riderCode, mark = reportMark()](Connection& connection) {
        scoutRider(connection, riderCode, mark);
    };
    manager->spend({.tokens = tokens}, report, [=, this] {
        // Opens the card only if the player still waits for this rider. Passing 1 keeps the
        // scouting offer from coming up again.
        if (scoutRiderTween_.isOpen() && riderCode == code_) OpenOtherRider(riderCode, 1);
        emit marked();
    });
}

// The shortlist

bool OtherRiderScreen::isShortlisted() const { return manager->selectedRider.Scouted == 2; }

bool OtherRiderScreen::canShortlist() const {
    const bool isOwn = manager->selectedRider.TeamCode == manager->UserData.TeamCode;
    // list() is null outside the lists, so it is tested before its use.
    return !isOwn && list() && manager->currentWindow == list()->cardWindow();
}

void OtherRiderScreen::AddToPortfolio() {
    if (!canShortlist()) return;
    // Taking him off the shortlist leaves him scouted: his mark goes from 2 to 1, not to 0.
    const bool isStored = isShortlisted() ? manager->sqLite->ScoutRider(manager->db(), code_)
                                          : manager->sqLite->AddRiderToPortfolio(manager->db(), code_);
    if (!isStored) return manager->tellFailure();
    manager->selectedRider.Scouted = isShortlisted() ? 1 : 2;
    emit filled();
    emit marked();
}

// The way back

void OtherRiderScreen::CloseScout() { leave(); }

void OtherRiderScreen::leave() {
    scoutRiderTween_.close();
    code_ = 0;
    emit filled();
}

void OtherRiderScreen::Close(int window) {
    leave();
    ManagerScreen::Close(window);
}

#include "moc_other_rider_screen.cpp"
