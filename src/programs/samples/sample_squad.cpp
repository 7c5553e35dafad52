/*
 * Fills a new career with varied data about the player's riders, moves it to a given day and opens
 * one page on them. careerOn does the first two steps, and cardOn goes on to the card of the best
 * rider. The renewal talks start from that card, while the youth squad is made from copies of the
 * squad. Changes to the database come before the page that is to show them is opened. The public
 * functions return the manager, from which the screens are reached.
 */
#include "sample_squad.h"

#include "begun_career.h"
#include "day_phase.h"
#include "form_copy_screen.h"
#include "form_planner_screen.h"
#include "renewal_screen.h"
#include "rider_card_screen.h"
#include "skills.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "youth_squad_screen.h"

namespace {

Manager* careerOn(Engine& engine, int day) {
    const Career career(engine);
    const QString& db = career->db();
    const int team = career->UserData.TeamCode;
    // The values depend on the rider's code, so they vary between riders but not between runs.
    // Rider 10 gets Morale 25 + 70 = 95, Condition 30 + 40 = 70, Satisfaction 40 + 50 = 90 and 170
    // points. Codes divisible by 5 get a Status from 1 to 3, here 2. The contract goals are set
    // for riders of all teams with a Role above 1.
    Connection(db).run(
        "UPDATE Rider SET Morale = 25 + RiderCode * 37 % 75, Condition = 30 + RiderCode * 53 % 70,"
        " Satisfaction = 40 + RiderCode * 29 % 60, Points = RiderCode * 17 % 200,"
        " Tiredness = '52!60!88!75!64!50!0!0!0!0!0!0!0!0' WHERE TeamCode = ?1;"
        "UPDATE Rider SET Status = 1 + RiderCode % 3 WHERE TeamCode = ?1 AND RiderCode % 5 = 0;"
        "UPDATE RiderContract SET (Objetivo1, Objetivo2, Objetivo3) = (12, 32, 58) WHERE Role > 1",
        team);
    career.goTo(day, DayPhase::racesOver);
    return career.manager();
}

/// The card of the team's best rider, in the last season of his contract.
Manager* cardOn(Engine& engine, int day) {
    Manager* manager = careerOn(engine, day);
    // Status = 0 leaves out the riders to whom careerOn gave another Status, so the best one may
    // not have the team's highest average.
    const int best = Connection(manager->db())
                         .value(
                             "SELECT RiderCode FROM Rider WHERE TeamCode = ? AND Status = 0"
                             " ORDER BY Average DESC LIMIT 1",
                             manager->UserData.TeamCode)
                         .toInt();
    // Written before the squad and the card are opened, so that both are opened with the shortened
    // contract in the database.
    Connection(manager->db()).run("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = ?", best);
    manager->screen<SquadScreen>().OpenSquad();
    manager->screen<RiderCardScreen>().OpenRider(best);
    return manager;
}

// OpenRenew is not told which rider is meant, so his card has to be open: the callers come here
// from cardOn.
RenewalScreen& talk(Manager& manager) {
    auto& renewal = manager.screen<RenewalScreen>();
    renewal.OpenRenew();
    return renewal;
}

/// Opens the youth squad, with a dozen riders made after those of the squad, at the card of the second best.
YouthSquadScreen& youth(Manager& manager) {
    // The squad must have at least twelve riders, as the list is read by index.
    for (int i = 0; i < 12; ++i) {
        // A copy, so the rider in the squad keeps his values.
        RiderItem youth = manager.squadList[i];
        // Ages run from 17 to 22 and then start again: the seventh rider is 17 like the first.
        youth.Age = 17 + i % 6;
        youth.Scouted = 1;
        // Present ability falls by a fifth while the potential grows with the index: an average of
        // 70 becomes 56, and the last rider's potential rises by 11. The loop below treats each
        // skill likewise.
        youth.Average *= 0.8F;
        youth.AveragePot += static_cast<float>(i);
        for (const Skill& skill : skills) {
            youth.Stats.*skill.value *= 0.8F;
            youth.Stats.*skill.potential += static_cast<float>(i);
        }
        manager.sqLite->CreateCyclist(manager.db(), youth, 1);
    }
    // Opened after the riders were created, so that they are in the database by then.
    auto& squad = manager.screen<YouthSquadScreen>();
    squad.OpenSubSquad();
    squad.OpenSubOther(1);
    return squad;
}

}  // namespace

QObject* sampleSquad(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    manager->screen<SquadScreen>().OpenSquad();
    return manager;
}

QObject* sampleContracts(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    manager->screen<SquadScreen>().OpenSquad();
    manager->screen<SquadScreen>().SwitchSquadTab(SquadScreen::Contracts);
    return manager;
}

QObject* sampleNextSquad(Engine& engine) {
    Manager* manager = careerOn(engine, 60);
    // Two riders of team 3 get a contract with the player's team for three seasons from season 2
    // on, with Role 2 and a salary of 480000. They stay in team 3 until then.
    Connection(manager->db())
        .run(
            "INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses, "
            "Objetivo1,"
            " Objetivo2, Objetivo3, NewTeam)"
            " SELECT RiderCode, 2, 3, 2, 480000, 0, 0, 0, 0, ?1 FROM Rider WHERE TeamCode = 3 LIMIT 2",
            manager->UserData.TeamCode);
    manager->screen<SquadScreen>().OpenSquad();
    manager->screen<SquadScreen>().SwitchSquadTab(SquadScreen::NextSeason);
    return manager;
}

QObject* sampleRider(Engine& engine) { return cardOn(engine, 24); }

QObject* sampleSignedRider(Engine& engine) {
    auto* manager = static_cast<Manager*>(sampleNextSquad(engine));
    const auto& riders = manager->nextSeasonSquadList;
    // Signed riders still carry their present team's code, which tells them from the player's own.
    // The result of the search is used unchecked, so sampleNextSquad must have left such a rider
    // in the list.
    const auto joins = [&](const RiderItem& rider) { return rider.TeamCode == 3; };
    manager->screen<RiderCardScreen>().OpenRider(
        std::find_if(riders.begin(), riders.end(), joins)->RiderCode);
    return manager;
}

QObject* sampleRelease(Engine& engine) {
    Manager* manager = cardOn(engine, 24);
    manager->screen<RiderCardScreen>().OpenFireRider();
    return manager;
}

QObject* sampleFormPlan(Engine& engine) {
    Manager* manager = cardOn(engine, 24);
    manager->screen<FormPlannerScreen>().EditForm();
    manager->screen<FormPlannerScreen>().draw(9, 100);
    return manager;
}

QObject* sampleFormCopy(Engine& engine) {
    Manager* manager = cardOn(engine, 2);
    auto& copier = manager->screen<FormCopyScreen>();
    copier.OpenAssignForm();
    // Skips row 3, so that the list has a row left out between selected ones.
    for (const int row : {1, 2, 4}) copier.SelectRiderToAssign(row);
    return manager;
}

QObject* sampleRenewal(Engine& engine) {
    Manager* manager = cardOn(engine, 24);
    RenewalScreen& renewal = talk(*manager);
    // Role and races are changed but no offer is made, so the talk is still open.
    renewal.ChangeRole(1);
    renewal.CheckRaces(3);
    return manager;
}

QObject* sampleRefusal(Engine& engine) {
    Manager* manager = cardOn(engine, 24);
    RenewalScreen& renewal = talk(*manager);
    // The slider goes to 0 before the offer is made, so the offer is made with the salary at that
    // end.
    renewal.salarySlider()->drag(0);
    renewal.MakeOffer();
    return manager;
}

QObject* sampleFullRole(Engine& engine) {
    Manager* manager = cardOn(engine, 24);
    // Without a WHERE this gives Role 4 to all riders, the one on the card included. It has to
    // come before the talk is opened.
    Connection(manager->db()).run("UPDATE RiderContract SET Role = 4");
    RenewalScreen& renewal = talk(*manager);
    renewal.ChangeRole(3);
    renewal.MakeOffer();
    return manager;
}

QObject* sampleYouth(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    youth(*manager);
    return manager;
}

QObject* samplePromotion(Engine& engine) {
    Manager* manager = careerOn(engine, 24);
    youth(*manager).OpenPromoteFireSub(1);
    return manager;
}
