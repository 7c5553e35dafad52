#include "game_date.h"

#include "database_copy.h"
#include "day_phase.h"
#include "save_slots.h"

namespace {

/// Changes a slot's row of the catalogue and its career's copy of it; gives the message of a failure. The
/// copy is stored first: if the game ends in between, the next start takes the date from there.
template <class... Values>
std::optional<QString> changeSlot(const Database& files, int slot, const QString& change,
                                  const Values&... values) {
    return failureOf([&] {
        inTransaction(files.mainDBPath, [&](Connection& catalogue) {
            catalogue.run("UPDATE GameData SET " + change + " WHERE Code = ?1", slot, values...);
            copySlotIntoCareer(catalogue, slot, files.slotPath(slot));
        });
    });
}

/// A day that comes once more has its night once more.
bool forgetNights(const QString& career) {
    return !isDatabaseThere(career) ||
           succeeded(store("URI=file:" + career, "DELETE FROM CareerProgress"), "ERROR GAMEDATA CHANGE ");
}

}  // namespace

bool GameDate::ChangeDay(int slot) { return succeeded(changeSlot(*this, slot, "Day = Day + 1, Status = 0")); }

bool GameDate::ChangeSeason(int slot) {
    return succeeded(changeSlot(*this, slot, "Season = Season + 1, Day = 1, Status = 0"));
}

bool GameDate::IncreaseStatus(int slot) { return succeeded(changeSlot(*this, slot, "Status = Status + 1")); }

bool GameDate::EndRacePhase(int slot, int category) {
    return succeeded(changeSlot(*this, slot, "Status = max(Status, ?2)", DayPhase::dueFor(category) + 2));
}

void GameDate::leavePhase(const QString& db, int slot, int phase,
                          const std::function<void(Connection&)>& work) {
    writeWithCatalogue(db, [&](Connection& career) {
        const QString step = "UPDATE %1.GameData SET Status = ?2 + 1 WHERE Code = ?1 AND Status = ?2";
        if (career.run(step.arg("catalogue"), slot, phase) == 0) {
            throw Failure(QString("The day of slot %1 isn't in phase %2").arg(slot).arg(phase));
        }
        career.run(step.arg("main"), slot, phase);
        work(career);
    });
}

bool GameDate::SetStatus(int status, int slot) {
    return succeeded(changeSlot(*this, slot, "Status = ?2", status));
}

bool GameDate::BackToDay(int slot, int day, int status) {
    return succeeded(changeSlot(*this, slot, "Day = ?2, Status = ?3", day, status),
                     "ERROR GAMEDATA CHANGE ") &&
           forgetNights(slotPath(slot));
}

bool GameDate::RepairSlot(int slot) {
    const bool isRepaired = succeeded(changeSlot(*this, slot, "Day = 1"), "ERROR GAMEDATA CHANGE ") &&
                            forgetNights(slotPath(slot));
    nextDay = currentSeason = 0;
    attempt([&] {
        Connection connection(mainDBPath);
        Statement row = connection.query("SELECT Day, Season FROM GameData WHERE Code = ?", slot);
        if (row.next()) row.into(nextDay, currentSeason);
    });
    return isRepaired;
}
