/*
 * Begins a career, gives it some results and money figures, goes to day 24 after the races and
 * opens the club's page. Each sample starts from that page and stays there or opens one thing
 * more.
 */
#include "sample_club.h"

#include "begun_career.h"
#include "club_kit_screen.h"
#include "club_screen.h"
#include "day_phase.h"
#include "showroom_screen.h"
#include "sqlite_control.h"

namespace {

/// On the club's page, after a third of a season.
Manager* clubOn24(Engine& engine) {
    const Career career(engine);
    // The update of Team has no WHERE, so each team gets the same 412 points and 8 races, the one
    // in sampleOtherClub() too.
    Connection(career->db())
        .run(
            "UPDATE Finanzas SET Temporada = 14 WHERE Indice = 17;"
            "UPDATE Team SET Points = 412, Races = 8, StageWins = 3, RaceWins = 1");
    career.goTo(24, DayPhase::racesOver);
    career->screen<ClubScreen>().OpenClub();
    return career.manager();
}

}  // namespace

QObject* sampleClub(Engine& engine) { return clubOn24(engine); }

QObject* sampleClubShowroom(Engine& engine) {
    Manager* manager = clubOn24(engine);
    manager->screen<ShowroomScreen>().OpenShowroom();
    return manager;
}

QObject* sampleClubRename(Engine& engine) {
    Manager* manager = clubOn24(engine);
    auto& club = manager->screen<ClubScreen>();
    club.OpenEditClub();
    club.nameInput()->type("red hill cycling");
    club.abbInput()->type("rh");
    return manager;
}

QObject* sampleClubKit(Engine& engine) {
    Manager* manager = clubOn24(engine);
    manager->screen<ClubKitScreen>().OpenOutfitPopUp();
    return manager;
}

QObject* sampleClubKitColor(Engine& engine) {
    Manager* manager = clubOn24(engine);
    auto& tailor = manager->screen<ClubKitScreen>();
    tailor.OpenOutfitPopUp();
    // The picker belongs to the kit of the outfit popup, which is therefore opened first.
    tailor.kit()->ShowPickerMaillot(KitDesign::Jersey2);
    return manager;
}

QObject* sampleOtherClub(Engine& engine) {
    Manager* manager = clubOn24(engine);
    // Fills the page that is already open with club 3 in place of the player's own.
    manager->screen<ClubScreen>().FillClubData(3);
    return manager;
}
