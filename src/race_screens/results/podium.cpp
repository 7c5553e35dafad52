#include "podium.h"

#include "database_files.h"
#include "pictures.h"
#include "sqlite_control.h"
#include "standing_rider.h"

QString pictureOf(SQLiteControl& sqLite, const RiderItem& rider, InHand hand) {
    const QString& db = sqLite.paths[0];
    Connection connection(db);
    const TeamItem team = sqLite.GetClubData(db, rider.TeamCode);
    return StandingRider{.face = {.digits = rider.Face,
                                  .sex = isWomens(connection) ? 1 : 0,
                                  .age = rider.Age,
                                  .kit = {team.Maillot, Pictures::color(team.M1), Pictures::color(team.M2)}},
                         .shorts = team.Culotte,
                         .shortsColors = {Pictures::color(team.C1), Pictures::color(team.C2)},
                         .hand = hand}
        .address();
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
