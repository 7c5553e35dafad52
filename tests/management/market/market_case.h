/*
 * Gives the market tests one known rider and short ways to change him, read him back and find him
 * in a list. Changes go straight to the database, so a screen that is already open may need to be
 * filled again.
 */
#pragma once

#include "career_case.h"
#include "other_riders_list.h"

/// A career with a rider of another team whom the tests are about: a time trialist of average 72 who is
/// scouted, content, and has a contract for two seasons.
class MarketCase : public CareerCase {
protected:
    MarketCase() {
        changeStar(
            "Age = 24, Average = 72, AveragePot = 80, Spec = 1, Satisfaction = 80, Scouted = 1, Status = 0");
        changeContract("Role = 1, Seasons = 2, Salary = 720000, Status = 0");
    }

    void changeStar(const QString& values) {
        run(QString("UPDATE Rider SET %1 WHERE RiderCode = %2").arg(values).arg(star));
    }
    void changeContract(const QString& values) {
        run(QString("UPDATE RiderContract SET %1 WHERE RiderCode = %2").arg(values).arg(star));
    }
    int ofStar(const QString& column, const QString& table = "Rider") {
        return value(QString("SELECT %1 FROM %2 WHERE RiderCode = %3").arg(column, table).arg(star)).toInt();
    }
    int tokens() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 17").toInt(); }
    // The finances are loaded again so that the career works with the new number and not the one
    // it read before.
    void setTokens(int tokens) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(tokens));
        career->LoadFinancesHome(true);
    }
    // The cast is unchecked: riders() must be a Rows<RiderRow>. The result is a reference to the
    // list itself, so it shows later sorting and removals.
    static const QList<RiderRow>& rowsOf(OtherRidersList& list) {
        return static_cast<Rows<RiderRow>*>(list.riders())->list();
    }
    // Gives -1 if he isn't in the list, which tests use to check that he is gone.
    int rowOfStar(OtherRidersList& list) const {
        const auto& rows = rowsOf(list);
        const auto found =
            std::find_if(rows.begin(), rows.end(), [&](const RiderRow& row) { return row.code == star; });
        return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
    }
    OtherRiderScreen& card() { return career->screen<OtherRiderScreen>(); }

    const int team = career->UserData.TeamCode;
    const int starsTeam = 3;
    // Looked up before the constructor's body runs, which needs it. The code stays his when a test
    // moves him to another team; the 3 must match starsTeam.
    const int star = value("SELECT min(RiderCode) FROM Rider WHERE TeamCode = 3").toInt();
};
