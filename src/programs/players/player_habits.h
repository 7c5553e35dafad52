#pragma once

#include "begun_career.h"
#include "career_player.h"
#include "hiring_screen.h"
#include "rows.h"

/// One plan of form for the whole squad: three peaks that use up all points.
void planSeasonForm(const Desk& desk);
/// What a club can pay one rider more, for a season, if it has this money for the whole squad: twice an even
/// share, since others will cost less. A little is always there.
double mostForOneMore(const QList<RiderItem>& squad, int wantedRiders, double money);
/// The device's clock goes on with the game's from now on: a player waits for what takes its time.
void waitInGameTime(Engine& engine);

/// Begins a video as soon as one is ready, and watches it to its end.
void watchVideo(const Desk& desk, const std::function<void()>& begin);

/// Plays a career with what a sensible player would press, on the game's own screens. Whatever keeps him from
/// going on throws.
///
///     SensiblePlayer player(engine, career);
///     player.playDay();
///     player.goOn();
class SensiblePlayer : public CareerPlayer {
public:
    SensiblePlayer(Engine& engine, const Career& career);

    const Desk& desk() const override { return *career_.manager(); }
    void playDay() override;
    void goOn() override;

protected:
    /// What he does each day before the races.
    virtual void lookAfterClub();

    // Tokens: from when on he has some for bikes and youths, and some to spare
    static constexpr int someTokens = 8;
    static constexpr int manyTokens = 30;

    template <class T>
    T& at() const {
        return career_->screen<T>();
    }
    template <class Row>
    static const QList<Row>& rowsOf(QAbstractListModel* rows) {
        return static_cast<Rows<Row>*>(rows)->list();
    }
    int today() const { return career_->dayOfSeason(); }
    /// Runs `token`, which costs one, or `video`, which costs time, when he has to save and one is ready.
    /// Without tokens he waits for it.
    void pay(const std::function<void()>& token, const std::function<void()>& video);

    // The club
    void hireBikeMaker();
    void readInbox();
    void findSponsors();
    void keepStaff();
    void spendTokens();
    bool improveBikes();
    bool improveVehicles();
    void buyMoney(int offer);

    // Races
    void askForRaces();
    void takePart();
    void ride();

    // Riders: in player_riders.cpp
    void lookAfterRiders();
    void settleSquad();
    void renewContracts();
    static QList<int> wantedSpecialities(const QList<RiderItem>& squad);
    bool hireRider(HiringScreen::TransferType type, int leastAverage);
    bool talkTo(int row, HiringScreen::TransferType type);
    bool agree(ContractTalk& talk, const std::function<void(bool)>& closeAnswer);
    double moneyForWages() const;
    double mostFor(const QList<RiderItem>& squad) const;
    void train();
    void holdCamp();
    void scoutYouths();
    void promoteYouths();

    Engine& engine_;
    const Career career_;
};
