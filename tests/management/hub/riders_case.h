/*
 * Gives the tests of riders and youths a running career and short helpers that read and write its
 * tables. The constructor brings one rider, the club's money and its tokens to known values, and
 * tests change single columns from there. Writing by SQL doesn't update what the career has in
 * memory: tokens(int) and card() reload by themselves, while run(), change() and money(int) leave
 * that to the caller.
 */
#pragma once

#include "begun_career.h"
#include "hub_rider.h"
#include "hub_squad.h"
#include "log.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A career at headquarters with a rider whom the tests are about: 26 years old, average 72, and in the last
/// season of his contract. The club has some money and tokens.
class RidersCase : public testing::Test {
protected:
    // The star has to be found first, because change() falls back on him. money() comes before
    // tokens(), whose reload then covers both sums.
    RidersCase() {
        star =
            value(QString("SELECT RiderCode FROM Rider WHERE TeamCode = %1 AND Status = 0 LIMIT 1").arg(team))
                .toInt();
        change("Rider",
               "Age = 26, Average = 72, AveragePot = 80, Spec = 5, Satisfaction = 100, Morale = 100");
        change("RiderContract", "Role = 1, Seasons = 1, Salary = 700000, Status = 0");
        money(5000000);
        tokens(100);
    }

    void run(const QString& sql) { Connection(career->db()).run(sql); }
    SqlValue value(const QString& sql) { return Connection(career->db()).value(sql); }
    int of(int rider, const QString& column, const QString& table = "Rider") {
        return value(QString("SELECT %1 FROM %2 WHERE RiderCode = %3").arg(column, table).arg(rider)).toInt();
    }
    // Without a rider, or with 0, the change goes to the star.
    void change(const QString& table, const QString& values, int rider = 0) {
        run(QString("UPDATE %1 SET %2 WHERE RiderCode = %3").arg(table, values).arg(rider ? rider : star));
    }
    void money(int sum) { run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16").arg(sum)); }
    int money() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 16").toInt(); }
    void tokens(int number) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(number));
        career->LoadFinancesHome(true);
    }
    int tokens() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 17").toInt(); }

    /// Opens the star's card with all that is stored of him.
    Rider& card() {
        // Finances and squad are loaded again before the card opens, so changes made by SQL just
        // before are on it.
        career->LoadFinancesHome(true);
        career->screen<Squad>().reload();
        career->screen<Squad>().OpenSquad();
        career->screen<Rider>().OpenRider(star);
        return career->screen<Rider>();
    }

    // The order of these members matters: the engine needs the folder and the career needs the
    // engine. They are destroyed in reverse, so the folder is removed after both have gone.
    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    HubCareer career{engine};
    const int team = career->UserData.TeamCode;
    int star = 0;
};
