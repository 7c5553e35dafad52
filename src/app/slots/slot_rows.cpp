#include "slot_rows.h"

#include <algorithm>

QList<SlotRow> slotRows(const QList<GameDataItem>& gameData) {
    QString latest;
    for (const GameDataItem& slot : gameData) {
        if (slot.Used) latest = std::max(latest, slot.LastSave);
    }
    QList<SlotRow> rows;
    for (const GameDataItem& slot : gameData) {
        SlotRow row;
        row.code = slot.Code;
        if (slot.Used) {
            row = {slot.Code,     true,         slot.LastSave == latest, slot.TeamName,    slot.Season,
                   slot.Day,      slot.Country, slot.LastSave,           slot.MaillotType, slot.MaillotC1,
                   slot.MaillotC2};
        }
        rows.append(row);
    }
    return rows;
}

QList<BaseRow> baseRows(const QList<DBDataItem>& dbData) {
    QList<BaseRow> rows;
    for (const DBDataItem& base : dbData) {
        rows.append({base.Code, base.Available == 1, base.Name, base.User, base.Description});
    }
    return rows;
}

#include "moc_slot_rows.cpp"
