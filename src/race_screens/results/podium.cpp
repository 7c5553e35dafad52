#include "podium.h"

#include "database_files.h"
#include "rider_figures.h"
#include "sqlite_control.h"

QString pictureOf(SQLiteControl& sqLite, const RiderItem& rider, InHand hand) {
    const QString& db = sqLite.paths[0];
    Connection connection(db);
    const TeamItem team = sqLite.GetClubData(db, rider.TeamCode);
    return standingFigure({rider.Face, rider.Age, isWomens(connection)}, teamKit(team), hand);
}

QList<PodiumPlace> podiumOf(SQLiteControl& sqLite, const QList<StageResultLine>& lines) {
    QList<PodiumPlace> places;
    for (const StageResultLine& line : lines.first(std::min<qsizetype>(lines.size(), 3))) {
        const RiderItem rider = sqLite.GetOneRiderData(sqLite.paths[0], line.riderCode, false);
        places.append({line.name, line.team,
                       pictureOf(sqLite, rider, places.isEmpty() ? InHand::cup : InHand::flowers)});
    }
    return places;
}

#include "moc_podium.cpp"
