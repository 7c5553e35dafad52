#include "calendar_screen.h"

#include "entry_decisions.h"
#include "race_registration.h"
#include "sqlite_control.h"

void CalendarScreen::OpenCalendar() {
    FillCalendar();
    manager->ChangeWindow(window());
    emit opened();
}

void CalendarScreen::FillCalendar() {
    manager->races = manager->sqLite->GetRaces(manager->db());  // entries are also asked for in the evening
    QList<RaceSpan> races;
    for (const FullRaceItem& race : manager->races) {
        races.append({.code = race.RaceCode,
                      .name = race.Name,
                      .country = race.Country,
                      .category = race.Category == 1 || race.Category == 2 ? race.Category : 3,
                      .entry = entryOf(race, manager->clubItem.Category,
                                       isRaceOver(race, manager->day[0], manager->day[1])),
                      .firstDay = race.StartDate,
                      .lastDay = race.StartDate + race.Stages - 1,
                      .stageTypes = race.StageProfiles});
    }
    if (races == races_) return;
    races_ = races;
    emit filled();
}

RaceSpan CalendarScreen::coming() const {
    const auto dayOf = [&](const RaceSpan& race) { return std::max(race.firstDay, manager->day[0] + 1); };
    RaceSpan next;
    for (const RaceSpan& race : races_) {
        if (race.lastDay <= manager->day[0]) continue;
        const auto rank = [&](const RaceSpan& each) {
            return std::tuple(dayOf(each), !isEntered(each.entry), !isEntryRequested(each.entry),
                              isForOtherDivision(each.entry), each.category);
        };
        if (next.code == 0 || rank(race) < rank(next)) next = race;
    }
    return next;
}

RaceSpan CalendarScreen::ownAfter(int category) const {
    const int today = manager->day[0];
    RaceSpan next;
    for (const RaceSpan& race : races_) {
        const bool isToday = race.firstDay <= today && today <= race.lastDay;
        if (!isToday || !isEntered(race.entry) || race.category >= category) continue;
        if (race.category > next.category) next = race;  // the biggest race comes last
    }
    return next;
}

#include "moc_calendar_screen.cpp"
