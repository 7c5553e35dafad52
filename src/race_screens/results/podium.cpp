#include "podium.h"

#include "database_files.h"
#include "pictures.h"
#include "sqlite_control.h"
#include "standing_rider.h"

QList<PodiumPlace> podiumOf(SQLiteControl& sqLite, const QList<StageResultLine>& lines) {
    const QString& db = sqLite.paths[0];
    Connection connection(db);
    const int sex = isWomens(connection) ? 1 : 0;
    QList<PodiumPlace> places;
    for (const StageResultLine& line : lines.first(std::min<qsizetype>(lines.size(), 3))) {
        const RiderItem rider = sqLite.GetOneRiderData(db, line.riderCode, false);
        const TeamItem team = sqLite.GetClubData(db, rider.TeamCode);
        const StandingRider figure{
            .face = {.digits = rider.Face,
                     .sex = sex,
                     .age = rider.Age,
                     .kit = {team.Maillot, Pictures::color(team.M1), Pictures::color(team.M2)}},
            .shorts = team.Culotte,
            .shortsColors = {Pictures::color(team.C1), Pictures::color(team.C2)},
            .hand = places.isEmpty() ? InHand::cup : InHand::flowers};
        places.append({line.name, line.team, figure.address()});
    }
    return places;
}

#include "moc_podium.cpp"
