#include "calendar_screen.h"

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
                      .entry = race.Estado,
                      .firstDay = race.StartDate,
                      .lastDay = race.StartDate + race.Stages - 1,
                      .stageTypes = race.StageProfiles});
    }
    if (races == races_) return;
    races_ = races;
    emit filled();
}

#include "moc_calendar_screen.cpp"
