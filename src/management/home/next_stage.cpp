/*
 * Loads the coming stage for the button that shows it and makes it the desk's next race, and takes
 * the club out of a race on request.
 */
#include "next_stage.h"

#include "desk.h"
#include "sqlite_control.h"

void NextStage::load(Desk& desk, int raceCode, int stage) {
    SQLiteControl& data = *desk.sqLite;
    race = data.GetRace(desk.db(), raceCode);
    hasOwnRiders = hasRidersIn(desk, raceCode, stage);
    length_ = data.GetStageBasicData(desk.db(), raceCode, stage).Length;
    road.DrawProfile(data.GetStageProfile(desk.db(), raceCode, stage));
    number_ = stage;
    type_ = StageType::of(race.StageProfiles, stage);
    desk.nextRace = raceCode;
    desk.nextStage = number_;
    desk.nextStageType = type_;
    // Emitted last, so that whoever listens finds the stage and the desk's values already in
    // agreement.
    emit loaded();
}

bool NextStage::withdraw(Desk& desk) const {
    const auto leave = [&](Connection& connection) {
        renunciarACarrera(connection, race.RaceCode, desk.UserData.TeamCode);
    };
    // A failure inside the transaction becomes false here. `race` isn't changed either way and has
    // to be read again.
    const bool isStored =
        succeeded(failureOf([&] { inTransaction(desk.db(), leave); }), "The club could not withdraw: ");
    if (!isStored) desk.tellFailure();
    return isStored;
}

QString NextStage::name() const {
    return race.RaceCode == 0 ? QString() : QString("%1 (%2)").arg(race.Name, categoryTag(race.Category));
}

bool hasRidersIn(const Desk& desk, int race, int stage) {
    // The first stage counts even with nobody chosen yet, and needs no query.
    return stage == 1 ||
           !desk.sqLite->GetRaceRiders(desk.db(), desk.UserData.TeamCode, race, false).isEmpty();
}

QString categoryTag(int category) {
    static const QStringList tags = {"WC", "HC", "CC"};
    // Category 1 gives "WC"; one outside 1 to 3 gives an empty text.
    return tags.value(category - 1);
}

#include "moc_next_stage.cpp"
