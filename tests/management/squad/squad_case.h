/*
 * Prepares the career that the squad's tests share and gives them short ways to change and read
 * one rider. The constructor writes straight into the tables and then has the squad read again,
 * which tests must do too after changes of their own.
 */
#pragma once

#include "career_case.h"
#include "rider_card_screen.h"
#include "squad_screen.h"

/// A career with a rider of the team whom the tests are about: 26 years old, average 72, speciality 4, and
/// alone in his role.
class SquadCase : public CareerCase {
protected:
    SquadCase() {
        star =
            value(QString("SELECT RiderCode FROM Rider WHERE TeamCode = %1 AND Status = 0 LIMIT 1").arg(team))
                .toInt();
        // This reaches all contracts, so it must come before the star gets role 4.
        run("UPDATE RiderContract SET Role = 1");
        changeStar("Age = 26, Average = 72, AveragePot = 80, Spec = 4, Satisfaction = 50", "");
        changeStar("", "Role = 4, Seasons = 1, Salary = 120001");
        squad().RefreshSquad();
    }

    SquadScreen& squad() { return career->screen<SquadScreen>(); }
    RiderCardScreen& card() { return career->screen<RiderCardScreen>(); }

    void changeStar(const QString& rider, const QString& contract) {
        // An empty text means no change; without the check the UPDATE would have nothing to set.
        if (!rider.isEmpty()) run(QString("UPDATE Rider SET %1 WHERE RiderCode = %2").arg(rider).arg(star));
        if (!contract.isEmpty()) {
            run(QString("UPDATE RiderContract SET %1 WHERE RiderCode = %2").arg(contract).arg(star));
        }
    }
    int ofStar(const QString& column, const QString& table = "Rider") {
        return value(QString("SELECT %1 FROM %2 WHERE RiderCode = %3").arg(column, table).arg(star)).toInt();
    }

    const int team = career->UserData.TeamCode;
    int star = 0;
};
