/*
 * Handles the sponsors on the club's kit, from offer to the end of the contract, in the table
 * `Sponsors`. `GetSponsors` ties three offers to a place through `ApareceComoPatrocinador`, and
 * `signSponsor` turns one of them into a contract with a number of days to run.
 * `countDownSponsors`, meant for once a day, pays the contracts, takes a day off and frees the
 * place when none are left. Amounts come from `sponsorMoney`, which takes a share of the place's
 * value. The free functions throw and leave the transaction to the caller; the methods of
 * `SponsorContracts` open the database.
 */
#include "sponsor_contracts.h"

#include "club_deals.h"
#include "day_phase.h"
#include "finance_ledger.h"
#include "inbox_messages.h"
#include "log.h"
#include "milestone_counters.h"
#include "sponsor_money.h"

namespace {

constexpr int kitPlaces = kitPlaceValues.size();
constexpr int offersForAPlace = 3;

SponsorItem readSponsor(const Statement& row) {
    SponsorItem sponsor;
    // Filled by position from a SELECT *, so the fields must keep the order of the table's
    // columns.
    row.into(sponsor.CodigoSponsor, sponsor.Nombre, sponsor.TiempoContrato, sponsor.AportacionInicial,
             sponsor.AportacionDiaria, sponsor.PrimaEtapa, sponsor.PrimaCarrera, sponsor.PrimaGranVuelta,
             sponsor.Seleccionado, sponsor.TipoPatrocinador, sponsor.Tokens, sponsor.Nivel,
             sponsor.TokenDePrima, sponsor.DiaFinContrato);
    return sponsor;
}

QList<SponsorItem> contracted(Connection& connection) {
    QList<SponsorItem> sponsors;
    Statement rows =
        connection.query("SELECT * FROM Sponsors WHERE Seleccionado = 1 ORDER BY ApareceComoPatrocinador");
    while (rows.next()) sponsors.append(readSponsor(rows));
    return sponsors;
}

// Throws through `placeValue` if the sponsor is tied to no place on the kit.
int dailyPayment(const SponsorItem& sponsor) {
    return sponsorMoney(sponsor.AportacionDiaria, sponsor.Nivel, sponsor.TipoPatrocinador, 1);
}

/// The other offers for the place go with the contract, and all that was agreed for it.
void endContract(Connection& connection, const SponsorItem& sponsor, int day, int season) {
    // The first statement ends this contract; the second frees everyone tied to the place, this
    // sponsor included. After that `GetSponsors` finds no one for the place and draws new offers.
    connection.run(
        "UPDATE Sponsors SET Seleccionado = 0, Nivel = 0, DiaFinContrato = 0 WHERE SponsorCode = ?1;"
        "UPDATE Sponsors SET ApareceComoPatrocinador = 0, Tokens = 0, TokenDePrima = 0"
        " WHERE ApareceComoPatrocinador = ?2",
        sponsor.CodigoSponsor, sponsor.TipoPatrocinador);
    postMessage(connection, {.title = "msgTFinContratoPatrocinador",
                             .body = "msgCFinContratoPatrocinador",
                             .sender = "txtDirectiva",
                             .day = day,
                             .season = season,
                             .values = {sponsor.Nombre}});
}

}  // namespace

int placeValue(int type) {
    // Places count from 1, the table from 0.
    if (type < 1 || type > kitPlaces) {
        throw Failure(QString("The kit has no place %1").arg(type));
    }
    return kitPlaceValues[type - 1];
}

int sponsorMoney(int rate, int level, int type, int days) {
    // Both are percentages: a rate of 50 at level 80 gives 0.5 × 0.8 = 0.4 of the place's value
    // for a whole season.
    const float share = (static_cast<float>(rate) / 100) * (static_cast<float>(level) / 100);
    // The cast drops the fraction after the days are multiplied in, so the money for several days
    // can be more than that many single payments.
    return static_cast<int>(share * static_cast<float>(placeValue(type)) / daysOfSeason *
                            static_cast<float>(days));
}

int dailySponsorMoney(Connection& connection) {
    int money = 0;
    for (const SponsorItem& sponsor : contracted(connection)) {
        // A contract at 0 days is still selected until the next countdown ends it, but pays
        // nothing more.
        if (sponsor.DiaFinContrato > 0) money += dailyPayment(sponsor);
    }
    return money;
}

void countDownSponsors(Connection& connection, int today, int season) {
    // Read before the update on purpose: the loop below judges by the days left before today. A
    // contract with 1 day left is still paid and drops to 0; the next day it is found at 0 and
    // ends unpaid. So a contract of 30 days pays 30 times.
    const QList<SponsorItem> sponsors = contracted(connection);
    connection.run(
        "UPDATE Sponsors SET DiaFinContrato = DiaFinContrato - 1"
        " WHERE Seleccionado = 1 AND DiaFinContrato > 0");
    int figure = 0;  // of the day, with those that end
    int paid = 0;
    for (const SponsorItem& sponsor : sponsors) {
        const int payment = dailyPayment(sponsor);
        // Counted before the check, so the day's figure can be higher than the money booked.
        figure += payment;
        if (sponsor.DiaFinContrato > 0) {
            paid += payment;
        } else {
            endContract(connection, sponsor, today, season);
        }
    }
    setDayFigure(connection, Account::sponsors, figure);
    bookMoney(connection, Account::sponsors, paid);
}

void signSponsor(Connection& connection, int sponsorCode, int level) {
    // Each place on the kit has one sponsor.
    const int signedContracts = connection.run(
        "UPDATE Sponsors AS offer SET Seleccionado = 1, Nivel = ?, DiaFinContrato = TiempoContrato"
        " WHERE SponsorCode = ? AND Seleccionado = 0 AND ApareceComoPatrocinador BETWEEN 1 AND ?"
        " AND NOT EXISTS (SELECT * FROM Sponsors AS other WHERE other.Seleccionado = 1"
        "  AND other.ApareceComoPatrocinador = offer.ApareceComoPatrocinador)",
        level, sponsorCode, kitPlaces);
    if (signedContracts == 0) throw Failure(QString("Sponsor %1 has no offer to sign").arg(sponsorCode));
    countMilestone(connection, Milestone::contractSigned, 1);
}

int SponsorContracts::SponsorCount(const QString& db) {
    int count = 0;
    attempt([&] {
        count = Connection(db).value("SELECT count(*) FROM Sponsors WHERE Seleccionado = 1").toInt();
    });
    return count;
}

QList<SponsorItem> SponsorContracts::GetSponsors(const QString& db, int type) {
    QList<SponsorItem> offers;
    const bool areStored = attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // First those who were offered for the place before, then free ones by chance.
            Statement rows = connection.query(
                "SELECT * FROM Sponsors WHERE ApareceComoPatrocinador IN (?1, 0)"
                " ORDER BY ApareceComoPatrocinador = 0,"
                "  iif(ApareceComoPatrocinador = 0, random(), SponsorCode) LIMIT ?2",
                type, offersForAPlace);
            while (rows.next()) offers.append(readSponsor(rows));
            for (SponsorItem& sponsor : offers) {
                // A free sponsor may still carry numbers from elsewhere; a new offer starts at 0,
                // while those already tied to the place keep theirs.
                if (sponsor.TipoPatrocinador == 0) sponsor.Tokens = sponsor.TokenDePrima = 0;
            }
            // Fewer are shown, but tied to no place.
            if (offers.size() < offersForAPlace) return Log::error("Too few sponsors are free");
            Statement offer = connection.prepare(
                "UPDATE Sponsors SET ApareceComoPatrocinador = ?, Tokens = ?, TokenDePrima = ?"
                " WHERE SponsorCode = ?");
            for (const SponsorItem& sponsor : offers) {
                offer.run(type, sponsor.Tokens, sponsor.TokenDePrima, sponsor.CodigoSponsor);
            }
        });
    });
    // Offers that couldn't be stored aren't shown, as the next call might draw others.
    return areStored ? offers : QList<SponsorItem>();
}

bool SponsorContracts::ActualizarSponsorsTokens(const QString& db, int sponsorCode, int tokens, int prize) {
    return attempt([&] {
        Connection(db).run("UPDATE Sponsors SET Tokens = ?, TokenDePrima = ? WHERE SponsorCode = ?", tokens,
                           prize, sponsorCode);
    });
}

bool SponsorContracts::SignSponsorContract(const QString& db, int sponsorCode, int level, int money) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) {
            // Signing comes first and throws if there is no such offer, so no money is booked for
            // it. Both are in one transaction: if the booking fails, the contract is undone.
            signSponsor(connection, sponsorCode, level);
            bookMoney(connection, Account::sponsors, money);
        });
    });
}

// Unlike `LoadSelectedSponsor`, this lets errors through to the caller.
QList<SponsorItem> SponsorContracts::LoadContractedSponsors(const QString& db) {
    Connection connection(db);
    return contracted(connection);
}

SponsorItem SponsorContracts::LoadSelectedSponsor(const QString& db, int sponsorCode) {
    // Comes back with its defaults if the sponsor isn't under contract or the reading fails.
    SponsorItem sponsor;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query("SELECT * FROM Sponsors WHERE Seleccionado = 1 AND SponsorCode = ?",
                                         sponsorCode);
        if (row.next()) sponsor = readSponsor(row);
    });
    return sponsor;
}

void SponsorContracts::ActualizarContratoSponsors(const QString& db, int today, int season) {
    // One transaction for the countdown, the endings and the booking, so a failure can't leave a
    // day taken off but unpaid.
    inTransaction(db, [&](Connection& connection) { countDownSponsors(connection, today, season); });
}
