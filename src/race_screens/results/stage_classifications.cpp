#include "stage_classifications.h"

void StageClassifications::read(const FullRaceItem& race, int stage, const QList<CiclistaResult>& riders,
                                int playersTeam) {
    race_ = race;
    stage_ = stage;
    riders_ = riders;
    playersTeam_ = playersTeam;
    leaders_ = riders.isEmpty() ? QList<StageResultLine>() : jerseyWearers(race, riders, stage, playersTeam);
    rows_.set({});
    own_.clear();
    emit changed();
}

void StageClassifications::show(int list) {
    list_ = list;
    rows_.set(resultLines(static_cast<RaceList::Type>(list), race_, riders_, stage_, playersTeam_, clock));
    own_ = ownLines(lines(), clock);
    for (StageResultLine& line : own_) {
        if (portraitOf) line.portrait = portraitOf(line.riderCode);
    }
    emit changed();
}

#include "moc_stage_classifications.cpp"
