/*
 * Lets money tests set the tokens and read single figures of the Finanzas table, where an
 * Account's number is the row's Indice and the column picks the day or the season.
 */
#pragma once

#include "career_case.h"
#include "random.h"

/// A career whose books can be read.
class MoneyCase : public CareerCase {
protected:
    void setTokens(int tokens) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(tokens));
        // The career keeps its own count of tokens, so it has to load the changed row.
        career->LoadFinancesHome(true);
    }
    int today(Account account) { return figure("Dia", account); }
    int season(Account account) { return figure("Temporada", account); }

private:
    int figure(const QString& column, Account account) {
        return value("SELECT " + column + " FROM Finanzas WHERE Indice = " + QString::number(int(account)))
            .toInt();
    }
};
