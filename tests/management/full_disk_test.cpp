/*
 * Lets the disk fill up at one point after another of a day change and checks that the player is
 * told and can finish the day once there is room. The fixture is a template over the two leads,
 * Career and HubCareer, and hides their differences behind desk, night and goOn, so that each test
 * is written once. The first test returns to the same save point before each attempt; the second
 * opens a career with no room at all.
 */
#include "full_disk.h"

#include "begun_career.h"
#include "day_change.h"
#include "day_phase.h"
#include "game_selection.h"
#include "hand_over.h"
#include "home_screen.h"
#include "loading_canvas.h"
#include "localization_manager.h"
#include "log.h"
#include "mega_simulator.h"
#include "open_database.h"
#include "paso_dia.h"
#include "race_records.h"
#include "save_point.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// A day with a race of others, in one of the two front ends, on a disk that gets full at any moment.
template <class Lead>
class FullDiskDay : public testing::Test {
protected:
    static constexpr int today = 12;

    Desk* desk() { return lead.operator->(); }
    SQLiteControl& data() { return *engine.template find<SQLiteControl>(SQLiteControl::objectName); }
    int day() { return data().GetDay(1)[0]; }
    bool isCovered() {
        return engine.template find<LoadingCanvas>(LoadingCanvas::objectName)->panel()->isOpen();
    }
    // Both screens are handed out as a DayChange, so the tests need not know which front end they
    // run in.
    DayChange& night() {
        if constexpr (std::is_same_v<Lead, Career>)
            return desk()->template screen<DayChange>();
        else
            return desk()->template screen<PasoDia>();
    }
    /// Others ride it; the club stays at home.
    void enterOthers(int race) {
        // Counts teams entered and team codes apart, so that skipping the player's own club still
        // gives four. Each team is registered in advance and then entered with its first eight
        // riders, or fewer if it has no more.
        for (int team = 1, teams = 0; teams < 4; ++team) {
            if (team == desk()->UserData.TeamCode) continue;
            ++teams;
            data().PreRegisterInRace(desk()->db(), team, 1, 1, race);
            RaceEntry entry{.teamCode = team, .season = 1, .raceCode = race};
            for (const RiderItem& rider : data().GetRiderData(desk()->db(), team, true).mid(0, 8)) {
                entry.riders.append(rider.RiderCode);
            }
            data().RegisterInRace(desk()->db(), entry);
        }
    }
    // An open failure panel counts only if it names the full disk; another text there would
    // mislead the player, even with other panels open.
    bool isTold() {
        if (desk()->failurePanel()->isOpen()) return desk()->property("failureText") == "txtDeviceFull";
        return night().failedPanel()->isOpen() || desk()->megaSIM->panel()->isOpen();
    }
    // Does what a player would press next, and the order matters: a page that couldn't load is
    // reloaded before anything else, and an interrupted simulation is left before the night is
    // tried again. Only with no such panel open does the day go on normally.
    void goOn() {
        if (desk()->dataPanel()->isOpen()) return desk()->ReloadManager();
        if (desk()->megaSIM->panel()->isOpen()) desk()->megaSIM->Leave();
        if (night().failedPanel()->isOpen()) return night().TryAgain();
        desk()->ReleaseButtons();
        if constexpr (std::is_same_v<Lead, Career>) {
            auto& home = desk()->template screen<HomeScreen>();
            home.next() == HomeScreen::NextDay ? night().NextDay() : home.PlayNext();
        } else {
            auto& days = desk()->template screen<PasoDia>();
            days.next() == HomeScreen::NextDay ? night().NextDay() : days.PlayNext();
        }
        night().InscriptionsAccepted();
    }

    // Members are created from top to bottom and destroyed in reverse: the engine needs the
    // folder, and the lead needs the engine, so the folder has to outlive both.
    LogCapture log;
    QTemporaryDir saves{quickFolder()};
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LocalizationManager* words = engine.create<LocalizationManager>();
    Lead lead{engine};
};
using Leads = testing::Types<Career, HubCareer>;
TYPED_TEST_SUITE(FullDiskDay, Leads);

/// Whatever step finds the disk full: the player reads why, can look at the club, and goes on from there.
TYPED_TEST(FullDiskDay, IsLeftWhenThereIsRoomAgain) {
    this->enterOthers(14);
    this->lead.goTo(this->today, 0);
    this->engine.advance(3);
    // Idle connections are closed so that they don't hold the save files while the save point is
    // taken.
    OpenDatabase::closeIdle();
    const SavePoint before(this->saves.path());
    for (const auto kind : {FillingDisk::Kind::overwrites, FillingDisk::Kind::copies}) {
        bool isFull = true;
        // Steps by one up to 12, then by two up to 24, then by three, and so on, so the early
        // writes are all tried and later ones sampled. The loop ends with the first attempt that
        // gets through without filling the disk.
        for (int writes = 0; isFull; writes += 1 + writes / 12) {
            SCOPED_TRACE(testing::Message() << "full after " << writes << ", copies: " << int(kind));
            before.restore();
            {
                // The disk is short of room only within this block; leaving it gives the room
                // back, so isFull has to be read before.
                const FillingDisk disk(writes, kind);
                this->desk()->ReloadManager();
                this->engine.advance(5);
                for (int press = 0; press < 6 && this->day() <= this->today; ++press) {
                    const auto date = this->data().GetDay(1);
                    this->goOn();
                    this->engine.advance(5);
                    ASSERT_FALSE(this->isCovered());
                    // Each press has to move the date on or tell the player why not; silence
                    // counts as a failure.
                    EXPECT_TRUE(this->data().GetDay(1) != date || this->isTold());
                }
                isFull = disk.isFull();
            }
            for (int press = 0; press < 9 && this->day() == this->today; ++press) {
                this->goOn();
                this->engine.advance(5);
            }
            // Exactly one day later: the repeated attempts must not skip a day either.
            ASSERT_EQ(this->day(), this->today + 1);
        }
    }
}

/// Nothing has to be written for that.
TYPED_TEST(FullDiskDay, ACareerOpensAndShowsItsPageWithoutAByteFree) {
    this->lead.goTo(this->today, DayPhase::racesOver);
    OpenDatabase::closeIdle();
    // Created before the selection, so that already the list of careers has to open without
    // writing.
    const FullDisk disk;
    auto* selection = this->engine.template create<GameSelection>();
    this->engine.advance(1);
    EXPECT_FALSE(selection->failurePanel()->isOpen());
    selection->StartMyGameDelay(1);
    this->engine.advance(6);
    EXPECT_EQ(this->engine.template find<TempUserData>(TempUserData::objectName)->gameID, 1);
    EXPECT_FALSE(this->isCovered());
    EXPECT_FALSE(this->desk()->dataPanel()->isOpen());
    EXPECT_FALSE(this->desk()->failurePanel()->isOpen());
    EXPECT_EQ(this->desk()->day[0], this->today);
    // The squad shows that the page was really loaded and not just left without a message.
    EXPECT_GT(this->desk()->squadList.size(), 15);
}

}  // namespace
