/*
 * Decides which account of a career holds: the row in its own file, the listed one, or one
 * gathered from its other tables. CareerRow::read makes that choice and then lays the current
 * names, the place and the last save over it. The result is kept beside the listed row, so that
 * isRight and toList can compare the two.
 */
#include "career_row.h"

#include "day_phase.h"
#include "save_slots.h"
#include "sql_connection.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

/// The day after the last night that has ended, or that of the last message: "40/2" is day 40 of season 2.
void readDate(Connection& career, GameDataItem& row) {
    // These values stand if neither query below yields anything.
    row.Season = row.Day = 1;
    row.Status = DayPhase::racesOver;
    attempt([&] {
        const QString date =
            career.value("SELECT Date FROM Mensajes ORDER BY MessageCode DESC LIMIT 1").toText();
        // "40/2" gives day 40 and season 2; an empty text gives 0 for both, which is raised to 1.
        row.Day = std::clamp(date.section('/', 0, 0).toInt(), 1, daysOfSeason);
        row.Season = std::max(date.section('/', 1).toInt(), 1);
    });
    // That night's steps are marked as done, so it ends at once when the player goes on.
    attempt([&] {
        Statement night = career.query("SELECT Season, Day FROM CareerProgress");
        if (night.next()) night.into(row.Season, row.Day);
    });
}

GameDataItem readFromTables(Connection& career) {
    GameDataItem row;
    Statement manager = career.query("SELECT Name, Surname FROM UserData");
    if (manager.next()) manager.into(row.ManagerName, row.ManagerSurname);
    // The marked team comes first, then one whose manager has the name just read, then whichever
    // is left, so a career without a mark still gets a club.
    Statement club = career.query(
        "SELECT Name, Country, Maillot, M1, M2, Culotte, C1, C2 FROM Team"
        " ORDER BY Player = 1 DESC, ManagerName = ? AND ManagerSurname = ? DESC LIMIT 1",
        row.ManagerName, row.ManagerSurname);
    if (club.next()) {
        club.into(row.TeamName, row.Country, row.MaillotType, row.MaillotC1, row.MaillotC2, row.CulotteType,
                  row.CulotteC1, row.CulotteC2);
    }
    readDate(career, row);
    return row;
}

/// Older saves don't mark the player's team; then the names stay as they are.
void readNames(Connection& career, GameDataItem& row) {
    Statement names = career.query(
        "SELECT Team.Name, UserData.Name, UserData.Surname FROM Team, UserData WHERE Player = 1");
    if (names.next()) names.into(row.TeamName, row.ManagerName, row.ManagerSurname);
}

bool isSound(const GameDataItem& row) {
    constexpr int latestPhase = 8;  // of older games and repairs
    return row.Season >= 1 && row.Day >= 1 && row.Day <= daysOfSeason && row.Status >= 0 &&
           row.Status <= latestPhase;
}

}  // namespace

std::optional<CareerRow> CareerRow::read(Connection& career, const GameDataItem& listed) {
    static const QRegularExpression time("^\\d{4}/\\d\\d/\\d\\d-\\d\\d:\\d\\d$");
    CareerRow found;
    QList<GameDataItem> own;
    // Fails for a career without the table, which is thereby told apart from one whose table is
    // empty.
    const bool hasTable = attempt([&] { readSlots(career, own); });
    const auto hasPlayed = [&] { return career.value("SELECT count(*) FROM CareerProgress").toInt() > 0; };
    found.isInCareer_ = own.size() == 1 && isSound(own[0]);
    if (found.isInCareer_) {
        found.row_ = own[0];
    } else if (isSound(listed)) {
        // Comes before the tables because they yield only an estimate of the day.
        found.row_ = listed;
    } else if (hasTable && own.isEmpty() && !hasPlayed()) {
        // All three must hold: an older career lacks the table, and one with recorded progress has
        // been played even if its row is lost.
        return {};
    } else {
        found.row_ = readFromTables(career);
    }
    attempt([&] { readNames(career, found.row_); });
    found.row_.Code = listed.Code;
    found.row_.Used = 1;
    // Only a text such as "2026/05/01-09:30" is taken over; otherwise the chosen row keeps its
    // own.
    if (time.match(listed.LastSave).hasMatch()) found.row_.LastSave = listed.LastSave;
    found.listed_ = listed;
    return found;
}

bool CareerRow::isRight() const {
    // A later phase, up to 8, passes isSound but still counts as something to mend.
    return isInCareer_ && row_ == listed_ && row_.Status <= DayPhase::racesOver;
}

void CareerRow::toCareer(Connection& career) const {
    GameDataItem row = row_;
    row.Code = 0;
    // read accepts the career's own row only if it is the single one, so earlier rows have to go
    // first.
    career.run("DELETE FROM GameData");
    storeSlot(career, row);
}

bool CareerRow::toList(Connection& connection, const char* list) const {
    if (row_ == listed_) return false;
    storeSlot(connection, row_, list);
    return true;
}
