/*
 * Moves the date of a career slot forwards or back, and its phase within the day, by updating
 * GameData. Most methods hand a piece of SQL to changeDate, which reports failures instead of
 * throwing. leavePhase throws instead, and joins the step to the next phase with work that the
 * caller passes in.
 */
#include "game_date.h"

#include "database_copy.h"
#include "day_phase.h"
#include "save_slots.h"

namespace {

/// Changes the career's row, in which the date stands; gives the message of a failure. A slot without a
/// career has no date.
template <class... Values>
std::optional<QString> changeDate(const Database& files, int slot, const QString& change,
                                  const Values&... values) {
    const QString path = files.slotPath(slot);
    // No failure is reported here, so the methods below return true for such a slot.
    if (!isDatabaseThere(path)) return {};
    return failureOf([&] {
        files.changeCareer("URI=file:" + path, slot, [&](Connection& career) {
            career.run("UPDATE GameData SET " + change, values...);
        });
    });
}

/// A day that comes once more has its night once more.
constexpr auto forgetNights = "; DELETE FROM CareerProgress";

}  // namespace

bool GameDate::ChangeDay(int slot) { return succeeded(changeDate(*this, slot, "Day = Day + 1, Status = 0")); }

bool GameDate::ChangeSeason(int slot) {
    return succeeded(changeDate(*this, slot, "Season = Season + 1, Day = 1, Status = 0"));
}

bool GameDate::IncreaseStatus(int slot) { return succeeded(changeDate(*this, slot, "Status = Status + 1")); }

bool GameDate::EndRacePhase(int slot, int category) {
    // Never moves the phase back: if dueFor gives 1, a Status of 2 becomes 3, while a Status of 4
    // stays.
    return succeeded(changeDate(*this, slot, "Status = max(Status, ?1)", DayPhase::dueFor(category) + 2));
}

void GameDate::leavePhase(const QString& db, int slot, int phase,
                          const std::function<void(Connection&)>& work) {
    changeCareer(db, slot, [&](Connection& career) {
        // Checks and advances the phase in one statement. A second call for the same phase matches
        // no row and throws before `work` runs, so the work isn't done twice.
        if (career.run("UPDATE GameData SET Status = ?1 + 1 WHERE Status = ?1", phase) == 0) {
            throw Failure(QString("The day of slot %1 isn't in phase %2").arg(slot).arg(phase));
        }
        work(career);
    });
}

bool GameDate::SetStatus(int status, int slot) {
    return succeeded(changeDate(*this, slot, "Status = ?1", status));
}

bool GameDate::BackToDay(int slot, int day, int status) {
    return succeeded(changeDate(*this, slot, QString("Day = ?1, Status = ?2") + forgetNights, day, status),
                     "ERROR GAMEDATA CHANGE ");
}

bool GameDate::RepairSlot(int slot) {
    const bool isRepaired =
        succeeded(changeDate(*this, slot, QString("Day = 1") + forgetNights), "ERROR GAMEDATA CHANGE ");
    // Cleared first, so that both stay 0 if the query below fails or finds no row for the slot.
    // They are read again even when the repair itself failed.
    nextDay = currentSeason = 0;
    attempt([&] {
        Connection connection(mainDBPath);
        Statement row = connection.query("SELECT Day, Season FROM GameData WHERE Code = ?", slot);
        if (row.next()) row.into(nextDay, currentSeason);
    });
    return isRepaired;
}
