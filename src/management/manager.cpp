/*
 * Starts the manager's scene and decides where the player lands: in an interrupted race or on the
 * home page. The stored day steers this, with the day of the season in day[0] and the phase in
 * day[1]. The phase is normalised before it is tested, and BackFromRecover goes through the same
 * steps after a race, with the day read anew.
 */
#include "manager.h"

#include "daily_prize.h"
#include "day_change.h"
#include "day_phase.h"
#include "home_screen.h"
#include "log.h"
#include "sqlite_control.h"

#include <QCoreApplication>

void Manager::start() {
    if (!sqLite) {
        Log::write("No sqlite found... quit");
        // quit() only asks the event loop to end, so the return is needed to keep the code below
        // from using a null sqLite.
        QCoreApplication::quit();
        return;
    }
    after(0.2, &Desk::SceneLoaded);  // whatever fails below, the cover opens
    const Panel* night = screen<DayChange>().changePanel();
    connect(night, &Panel::changed, this, [=, this] {
        // The panel signals closing as well as opening, and only the opening should collect the
        // prize.
        if (night->isOpen() && hasPrize()) screen<DailyPrize>().CollectUnseen();
    });
    if (!loaded("Career not found", [this] { readClub(); })) {  // on a full device, until there is room
        OpenDataTween();
        return tellFailure();
    }
    normalisePhase();
    if (DayPhase::isInRace(day[1])) {
        RecoverRace();
    } else {
        LoadAndPrepareManager();
    }
}

/// From the second day to the last but one.
bool Manager::hasPrize() const { return day[0] > 1 && day[0] < lastDay(); }

void Manager::normalisePhase() {
    // There are no races on days 1 and 2, only those of category 1 on the last day, and none of category 3 on
    // the day before.
    const auto [today, phase, season] = day;
    // A phase is only moved forward on the last two days: one already at or past the due phase
    // stays. On day 2, phase 0 becomes racesOver.
    int wanted = phase;
    if (today <= 2) {
        wanted = DayPhase::racesOver;
    } else if (today == lastDay() && phase < DayPhase::dueFor(1)) {
        wanted = DayPhase::dueFor(1);
    } else if (today == lastDay() - 1 && phase < DayPhase::dueFor(2)) {
        wanted = DayPhase::dueFor(2);
    }
    wanted = std::clamp(wanted, 0, DayPhase::racesOver);
    // Without a change nothing is stored and no signal is sent.
    if (wanted == phase) return;
    day[1] = wanted;
    sqLite->SetStatus(wanted, UserData.gameID);
    emit dayChanged();
}

void Manager::LoadAndPrepareManager() {
    Log::write("Preparing Manager");
    readLists();
    loaded("Staff not found", [&] {
        myBikes = sqLite->GetBikes(db());
        fleets = sqLite->FleetBasicData(db());
    });
    loaded("Finances not found", [&] { ActualizarBarraSuperior(); });

    auto& home = screen<HomeScreen>();
    home.LoadCurrentStatus(day[0], day[1]);
    if (!loaded("Home page not found", [&] { refreshHome(); })) tellFailure();
    if (hasPrize()) {
        auto& prize = screen<DailyPrize>();
        // This method can run again after a recovered race, so a check still waiting is dropped
        // before a new one is set.
        prize.cancel(&DailyPrize::CheckDaily);
        prize.after(0.6, &DailyPrize::CheckDaily);
    }
}

// An interrupted race

void Manager::RecoverRace() {
    readLists();  // the stage is shown over the home page
    loaded("Finances not found", [&] { LoadFinancesHome(true); });
    const int category = DayPhase::categoryOf(day[1]);
    Log::write(raceTodaySql(day[0], category));
    Log::write(db());
    const auto [race, stage] = raceToday(category);
    // No race fits the stored phase. The status moves on and the cover opens, so that the player
    // isn't held at a stage that can't be resumed.
    if (race == 0) {
        Log::write("Something went wrong when registering, skip this shit");
        sqLite->IncreaseStatus(UserData.gameID);
        OpenDataTween();
        return;
    }
    resumeStage(race, stage);
}

void Manager::BackFromRecover() {
    // The phase in memory is from before the race, and normalisePhase works on it.
    readDay();
    normalisePhase();
    LoadAndPrepareManager();
}

void Manager::takeNextStep() {
    ReleaseButtons();
    takeStep(screen<HomeScreen>(), screen<DayChange>());
}

void Manager::refreshHome() { screen<HomeScreen>().RefreshHomeData(); }

void Manager::SceneLoaded() {
    Desk::SceneLoaded();
    // Only on the first day does an empty list of bikes lead straight to the hiring of some.
    if (myBikes.isEmpty() && day[0] == 1) {
        Log::write("You have no bikes");
        QMetaObject::invokeMethod(screenWith("OpenHireBike"), "OpenHireBike");
    }
}

#include "moc_manager.cpp"
