/*
 * Puts the season in play in front and turns the stored history round behind it, so the latest
 * season comes first.
 */
#include "season_record.h"

QList<SeasonRecord> seasonRecords(int season, const QString& team, const ResultsItem& now,
                                  const QList<Historical>& before) {
    constexpr int mostShown = 30;
    QList<SeasonRecord> records = {{season, team, now.Races, now.StageWins, now.RaceWins, now.Points}};
    // `<=` because the season in play is already in the list: the loop stops at 31 records, 30 of
    // them past.
    for (auto past = before.rbegin(); past != before.rend() && records.size() <= mostShown; ++past) {
        records.append({past->Season, past->Teamname, past->CarrerasDisputadas, past->VictoriasEtapa,
                        past->VictoriasCarrera, past->Puntos});
    }
    return records;
}

#include "moc_season_record.cpp"
