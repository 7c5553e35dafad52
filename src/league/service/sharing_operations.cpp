#include "league_operation.h"
#include "world_sharing.h"

namespace {

/// `rest` follows the statement's FROM and has a "?" for each of the values.
template <class... Values>
HttpAnswer worldsOf(League& league, const QString& condition, const Values&... values) {
    QList<AnswerRecord> records;
    for (const LeagueRow& row : league.tables.rows(
             "SELECT Databases.ID, BDName, DBDescripcion, UserName, FechaSubida, COALESCE(SUM(Stars), 0), "
             "COUNT(Stars),"
             " NumeroDescargas, DBSex FROM Databases JOIN Accounts ON Accounts.UserID = Databases.UserID"
             " LEFT JOIN Votes ON Votes.ID = Databases.ID " +
                 condition +
                 " GROUP BY Databases.ID, BDName, DBDescripcion, UserName, FechaSubida, NumeroDescargas,"
                 " DBSex ORDER BY Databases.ID",
             values...)) {
        SharedWorld it;  // the owner's number stays a secret
        row.into(it.ID, it.BDName, it.DBDescripcion, it.Creador, it.FechaSubida, it.PuntuacionAcumulada,
                 it.NumeroVotos, it.NumeroDescargas, it.DBSex);
        const QDate today = league.clock.now().date();  // or later, if the clock was ahead
        if (QDate::fromString(it.FechaSubida, dateOfWorlds) > today)
            it.FechaSubida = today.toString(dateOfWorlds);
        records.append(AnswerRecord::of(it));
    }
    return {LeagueAnswer::list("Bases", records)};
}

SharingAccount accountOf(League& league, const LeagueCall& call) {
    const QString owner = call.has("Owner") ? call.text("Owner") : QString();  // older games don't tell
    return sharingAccount(league, call.number("UserCode"), owner, call.request().caller);
}

HttpAnswer myAccount(League& league, const LeagueCall& call) {
    const SharingAccount account = accountOf(league, call);
    return account.UserID == 0 ? code("NU") : HttpAnswer{LeagueAnswer::record(AnswerRecord::of(account))};
}

HttpAnswer myWorlds(League& league, const LeagueCall& call) {
    const SharingAccount account = accountOf(league, call);
    return worldsOf(league, "WHERE Databases.UserID = ?", account.UserID);
}

HttpAnswer allWorlds(League& league, const LeagueCall&) { return worldsOf(league, ""); }

HttpAnswer download(League& league, const LeagueCall& call) {
    const int id = call.number("Code");
    const auto found = league.tables.rows("SELECT File FROM Databases WHERE ID = ?", id);
    if (found.isEmpty()) return {.status = 404};
    league.tables.run("UPDATE Databases SET NumeroDescargas = NumeroDescargas + 1 WHERE ID = ?", id);
    return {.body = found[0].bytes(0), .type = "application/octet-stream"};
}

/// The number of the world that a game rates. It may come from another league that numbers its worlds alike,
/// so the owner has to fit; all else he may have changed. Games that don't know the number name the world by
/// what they keep of it; their catalogue added a date to the description.
int ratedWorld(League& league, const LeagueCall& call) {
    constexpr int dateLength = 17;
    if (call.has("Code")) {
        return league.tables.number(
            "SELECT ID FROM Databases JOIN Accounts ON Accounts.UserID = Databases.UserID"
            " WHERE ID = ? AND UserName = ?",
            call.number("Code"), call.text("User"));
    }
    const QString description = call.text("Desc");
    if (description.size() < dateLength) throw BadValue();
    return league.tables.number(
        "SELECT ID FROM Databases JOIN Accounts ON Accounts.UserID = Databases.UserID"
        " WHERE BDName = ? AND UserName = ? AND DBDescripcion = ?",
        call.text("Name"), call.text("User"), description.chopped(dateLength));
}

HttpAnswer rate(League& league, const LeagueCall& call) {
    constexpr int mostStars = 5;
    const int stars = call.number("Stars", 0, mostStars);
    const int id = ratedWorld(league, call);
    if (id == 0) throw BadValue();
    league.tables.run(
        "INSERT INTO Votes (ID, Caller, Stars) VALUES (?, ?, ?)"
        " ON CONFLICT (ID, Caller) DO UPDATE SET Stars = EXCLUDED.Stars",
        id, networkOf(call.request().caller).toString(), stars);
    return code("OK");
}

}  // namespace

std::span<const LeagueOperation> sharingOperations() {
    using enum LeagueAccess;
    static constexpr LeagueOperation operations[] = {
        {"MyUser", everybody, "", "NU", "NU", myAccount},
        {"GetMyDBs", everybody, "", "E-MD", "E-MD", myWorlds},
        {"DBforDownload21", everybody, "", "E-MD", "E-MD", allWorlds},
        {"GetFileInBiteArray21", everybody, "", "NF", "NF", download},
        {"Rate21", everybody, "", "NF", "NF", rate},
    };
    return operations;
}
