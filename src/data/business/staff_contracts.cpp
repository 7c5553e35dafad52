/*
 * Moves contracts, busy times and wages on with the calendar, by statements on the staff tables.
 * The free functions work on a connection that is already open, so several can share one
 * transaction; the members of `StaffContracts` open the database themselves. The column Seasons
 * holds days in one front end and seasons in the other, and `countDownStaffContracts` asks
 * `frontEnd` which it is. Rows with Jugador = 1 are the player's staff, and a Status other than 0
 * means busy.
 */
#include "staff_contracts.h"

#include "finance_ledger.h"
#include "inbox_messages.h"
#include "log.h"
#include "save_slots.h"
#include "staff_hiring.h"
#include "staff_readers.h"

namespace {

/// Staff whose contracts are counted in days.
struct ContractRules {
    const char* table;
    const char* atTheEnd;   ///< what a row gets when its contract ends
    const char* isNobodys;  ///< such rows are deleted each day
};
// Only trainers have a team. One with another team has an Equipo other than 0, which keeps his row
// from the daily deletion. The end of a contract sets both columns to 0, so that the row fits the
// delete condition in the same run.
constexpr ContractRules contractRules[] = {
    {"Trainer", "Jugador = 0, Equipo = 0", "Jugador <> 1 AND Equipo = 0"},
    {"Mechanic", "Jugador = 0", "Jugador <> 1"},
    {"Physio", "Jugador = 0", "Jugador <> 1"},
};

/// Word keys, in the order of `staffTables`.
constexpr std::array farewells = {"msgTrainerEnd", "msgMechanicEnd", "msgPhysioEnd",
                                  "msgScoutEnd",   "msgDoctorEnd",   "msgPsychoEnd"};

/// The statements for each of the six tables, for which "%1" stands.
QString onAllStaff(const QString& statements) {
    QString all;
    for (const StaffTable& staff : staffTables) all += statements.arg(staff.table);
    return all;
}

/// Whoever is no trainer and no mechanic is looked for among the physios.
StaffKind contractKind(StaffKind kind) {
    const bool isOther = kind != StaffKind::trainer && kind != StaffKind::mechanic;
    return isOther ? StaffKind::physio : kind;
}

}  // namespace

// Looks for a count of exactly 0, so it has to run after the countdown and before the rows are
// released or deleted. `farewells` and `staffTables` are read with the same index and must keep
// the same order.
void tellWhoLeavesStaff(Connection& connection, int day, int season) {
    for (size_t kind = 0; kind < staffTables.size(); ++kind) {
        const StaffTable& staff = staffTables[kind];
        Statement leaving =
            connection.query(QString("SELECT %1 || ' ' || %2 FROM %3 WHERE Seasons = 0 AND Jugador = 1")
                                 .arg(staff.firstName, staff.surname, staff.table));
        while (leaving.next()) {
            postMessage(connection, {.title = "msgStaffEnd",
                                     .body = farewells[kind],
                                     .sender = "Manager",
                                     .day = day,
                                     .season = season,
                                     .values = {leaving.text(0)}});
        }
    }
}

/// The whole contract is paid at once.
static bool hireAndPay(const QString& db, StaffKind kind, int code, int days, int team) {
    // The wage is read after hiring, in the same transaction, and a refused hire throws before
    // money is booked. A daily wage of 120 for 15 days books -1800.
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            hireStaff(connection, kind, code, days, team);
            const int wage =
                connection.value(onStaff(kind, "SELECT Salary FROM %1 WHERE %2 = ?"), code).toInt();
            bookMoney(connection, Account::staff, -days * wage);
        });
    });
}

bool StaffContracts::HireTrainer(const QString& db, int code, int days, int teamCode) {
    return hireAndPay(db, StaffKind::trainer, code, days, teamCode);
}

bool StaffContracts::HireMechanic(const QString& db, int code, int days) {
    return hireAndPay(db, StaffKind::mechanic, code, days, 0);
}

bool StaffContracts::HirePhysio(const QString& db, int code, int days) {
    return hireAndPay(db, StaffKind::physio, code, days, 0);
}

bool StaffContracts::RenewStaff(const QString& db, int code, StaffKind kind, int cost) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            renewStaff(connection, contractKind(kind), code);
            bookMoney(connection, Account::staff, -cost);
        });
    });
}

bool StaffContracts::FireStaff(const QString& db, int code, StaffKind kind) {
    // The code is written into the text instead of being bound, so the log shows the complete
    // statement. Nothing is booked: days already paid for aren't refunded.
    const QString dismiss = onStaff(contractKind(kind), "DELETE FROM %1 WHERE %2 = ") + QString::number(code);
    Log::write(dismiss);
    return attempt([&] { Connection(db).run(dismiss); });
}

// The parameters are numbered because the values come in another order than the columns: `type`
// lands in Status and `task` in StatusType. With a `type` of 0 the person would still count as
// free.
void blockStaff(Connection& connection, StaffKind kind, int code, int days, int type, const SqlValue& task) {
    connection.run(onStaff(kind, "UPDATE %1 SET Status = ?2, StatusType = ?3, StatusDays = ?4 WHERE %2 = ?1"),
                   code, type, task, days);
}

bool StaffContracts::BloquearStaff(const QString& db, StaffKind kind, int code, int days, int type,
                                   const QString& detail) {
    if (!staffTable(kind)) return true;
    return attempt([&] {
        // Only the scouts' column holds texts; in another one a text would make the row unreadable.
        const SqlValue task = kind == StaffKind::scout ? SqlValue(detail) : SqlValue(detail).toInt();
        Connection connection(db);
        blockStaff(connection, kind, code, days, type, task);
    });
}

// Being free takes a row with Status 0, so an unknown code, a failed read and a kind without a
// table all count as busy.
bool StaffContracts::StaffOcupado(const QString& db, StaffKind kind, int code) {
    if (!staffTable(kind)) return true;
    const QString isThereFree = onStaff(kind, "SELECT count(*) FROM %1 WHERE %2 = ? AND Status = 0");
    bool isFree = false;
    attempt([&] { isFree = Connection(db).value(isThereFree, code).toInt(); });
    return !isFree;
}

void countDownStaff(Connection& connection) {
    // The order matters: whoever stands at 1 drops to 0 and is freed in the same run, so 3 days
    // end with the third run. With the statements swapped it would take a fourth.
    connection.run(
        onAllStaff("UPDATE %1 SET StatusDays = StatusDays - 1 WHERE StatusDays > 0;"
                   "UPDATE %1 SET Status = 0, StatusType = 0 WHERE StatusDays = 0;"));
}

void freeStaff(Connection& connection) {
    connection.run(onAllStaff("UPDATE %1 SET Status = 0, StatusType = 0, StatusDays = 0;"));
}

void countDownStaffContracts(Connection& connection, int day, int season) {
    const bool inDays = frontEnd(connection) == FrontEnd::manager;
    if (inDays) {
        for (const ContractRules& rules : contractRules) {
            connection.run("UPDATE " + QString(rules.table) + " SET Seasons = Seasons - 1");
        }
        // The countdown above has brought ending contracts to 0, and the loop below takes away the
        // Jugador = 1 by which these people are found.
        tellWhoLeavesStaff(connection, day, season);
    }
    // Runs in both front ends, so unhired candidates are cleared away even where contracts last
    // seasons.
    for (const ContractRules& rules : contractRules) {
        const QString table = rules.table;
        if (inDays) connection.run("UPDATE " + table + " SET " + rules.atTheEnd + " WHERE Seasons = 0");
        connection.run("DELETE FROM " + table + " WHERE " + rules.isNobodys);
    }
}

bool StaffContracts::DesbloquearStaff(const QString& db) {
    return attempt([&] { inTransaction(db, countDownStaff); });
}

void StaffContracts::LiberarStaff(const QString& db) { inTransaction(db, freeStaff); }

bool StaffContracts::UpdateStaffContracts(const QString& db) {
    return attempt([&] {
        inTransaction(
            db, [&](Connection& connection) { countDownStaffContracts(connection, nextDay, currentSeason); });
    });
}

int dailyStaffPay(Connection& connection, int seasonsAhead) {
    QStringList salaries;
    for (const StaffTable& staff : staffTables) {
        salaries.append("SELECT Salary FROM " + QString(staff.table) +
                        " WHERE Jugador = 1 AND (?1 = 0 OR Seasons > ?1)");
    }
    // UNION ALL keeps equal salaries apart: two people at 7200 make 14400 / 72 = 200 a day, where
    // a plain UNION would leave 100. Without staff the sum is null, hence the coalesce. With
    // `seasonsAhead` 1, a contract with 1 season left drops out and one with 2 still counts.
    return connection
        .value("SELECT coalesce(sum(Salary), 0) / 72 FROM (" + salaries.join(" UNION ALL ") + ")",
               seasonsAhead)
        .toInt();
}

void payStaff(Connection& connection) { payForToday(connection, Account::staff, dailyStaffPay(connection)); }

void StaffContracts::PagarStaff(const QString& db, bool hiring) {
    inTransaction(db, [&](Connection& connection) {
        int pay = 0;
        succeeded(failureOf([&] { pay = dailyStaffPay(connection); }), "Error en PagarStaff: ");
        if (hiring) {
            connection.run("UPDATE Finanzas SET Dia = Dia - ? WHERE Indice = ?", pay, Account::staff);
        } else {
            payForToday(connection, Account::staff, pay);
        }
    });
}
