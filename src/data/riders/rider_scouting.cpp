#include "rider_scouting.h"

#include "rider_readers.h"

namespace {

bool setMark(const QString& db, int riderCode, int mark) {
    return !failureOf(
        [&] { Connection(db).run("UPDATE Rider SET Scouted = ? WHERE RiderCode = ?", mark, riderCode); });
}

}  // namespace

bool RiderScouting::ScoutRider(const QString& db, int riderCode) { return setMark(db, riderCode, 1); }
bool RiderScouting::AddRiderToPortfolio(const QString& db, int riderCode) {
    return setMark(db, riderCode, 2);
}

int RiderScouting::Ojear(const QString& db, int riderCode, bool inProgress) {
    if (inProgress) {
        EjecutarNonQueryParametrizado(db, "UPDATE Rider SET Scouted = 2 WHERE RiderCode = @param0",
                                      {QString::number(riderCode)});
        return riderCode;
    }
    int scouted = riderCode;
    failureOf(
        [&] { scouted = Connection(db).value("SELECT RiderCode FROM Rider WHERE Scouted = 2").toInt(); });
    EjecutarNonQueryParametrizado(db, "UPDATE Rider SET Scouted = 3 WHERE Scouted = 2", {});
    return scouted;
}

RiderItem RiderScouting::ObtenerOjeoCiclista(const QString& db, int mark) {
    RiderItem rider;
    failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Rider WHERE Scouted = ?", mark);
        while (rows.next()) readIdentity(rows, rider);
    });
    return rider;
}

QList<RiderItem> RiderScouting::ObtenerOjeos(const QString& db, int scoutCode) {
    QList<RiderItem> riders;
    failureOf([&] {
        Connection connection(db);
        Statement rows =
            connection.query("SELECT ScoutCode FROM ScoutedRiders WHERE ScoutCode = ?", scoutCode);
        while (rows.next()) riders.append(RiderItem{});
    });
    return riders;
}
