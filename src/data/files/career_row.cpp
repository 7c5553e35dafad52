#include "career_row.h"

#include "day_phase.h"
#include "save_slots.h"
#include "sql_connection.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

/// The day after the last night that has ended, or that of the last message: "40/2" is day 40 of season 2.
void readDate(Connection& career, GameDataItem& slot) {
    slot.Season = slot.Day = 1;
    slot.Status = DayPhase::racesOver;
    attempt([&] {
        const QString date =
            career.value("SELECT Date FROM Mensajes ORDER BY MessageCode DESC LIMIT 1").toText();
        slot.Day = std::clamp(date.section('/', 0, 0).toInt(), 1, daysOfSeason);
        slot.Season = std::max(date.section('/', 1).toInt(), 1);
    });
    // That night's steps are marked as done, so it ends at once when the player goes on.
    attempt([&] {
        Statement night = career.query("SELECT Season, Day FROM CareerProgress");
        if (night.next()) night.into(slot.Season, slot.Day);
    });
}

GameDataItem readFromTables(Connection& career) {
    GameDataItem slot;
    Statement manager = career.query("SELECT Name, Surname FROM UserData");
    if (manager.next()) manager.into(slot.ManagerName, slot.ManagerSurname);
    Statement club = career.query(
        "SELECT Name, Country, Maillot, M1, M2, Culotte, C1, C2 FROM Team"
        " ORDER BY Player = 1 DESC, ManagerName = ? AND ManagerSurname = ? DESC LIMIT 1",
        slot.ManagerName, slot.ManagerSurname);
    if (club.next()) {
        club.into(slot.TeamName, slot.Country, slot.MaillotType, slot.MaillotC1, slot.MaillotC2,
                  slot.CulotteType, slot.CulotteC1, slot.CulotteC2);
    }
    readDate(career, slot);
    return slot;
}

bool isSound(const GameDataItem& slot) {
    constexpr int latestPhase = 8;  // of older games and repairs; here it is as good as the races' end
    return slot.Season >= 1 && slot.Day >= 1 && slot.Day <= daysOfSeason && slot.Status >= 0 &&
           slot.Status <= latestPhase;
}

bool isSoundCopy(const QList<GameDataItem>& copies) { return copies.size() == 1 && isSound(copies[0]); }

std::optional<GameDataItem> findRow(Connection& career, const GameDataItem& listed) {
    QList<GameDataItem> copies;
    const bool knowsCopies = attempt([&] { readSlots(career, copies); });
    if (isSoundCopy(copies)) return copies[0];
    if (isSound(listed)) return listed;
    const auto hasPlayed = [&] { return career.value("SELECT count(*) FROM CareerProgress").toInt() > 0; };
    if (knowsCopies && copies.isEmpty() && !hasPlayed()) return {};
    return readFromTables(career);
}

}  // namespace

std::optional<GameDataItem> rowOfCareer(Connection& career, const GameDataItem& listed) {
    static const QRegularExpression time("^\\d{4}/\\d\\d/\\d\\d-\\d\\d:\\d\\d$");
    std::optional<GameDataItem> row = findRow(career, listed);
    if (!row) return {};
    row->Status = std::min(row->Status, DayPhase::racesOver);
    row->Used = 1;
    if (listed.Code) row->Code = listed.Code;
    if (time.match(listed.LastSave).hasMatch()) row->LastSave = listed.LastSave;
    return row;
}

bool hasOwnRow(Connection& career) {
    QList<GameDataItem> copies;
    return attempt([&] { readSlots(career, copies); }) && isSoundCopy(copies);
}
