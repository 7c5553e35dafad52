#include "slot_rows.h"

#include "database_files.h"
#include "open_database.h"
#include "save_slots.h"

#include <algorithm>

namespace {

/// The file may be from anywhere; one that can't be read counts as the men's.
bool isWomensFile(const QString& path) {
    bool answer = false;
    attempt([&] {
        Connection world(OpenDatabase::openForeign(path));
        answer = isWomens(world);
    });
    return answer;
}

}  // namespace

QList<SlotRow> slotRows(const QList<GameDataItem>& gameData, int lastPlayed) {
    // Dates alone don't tell the morning from the afternoon.
    const auto visit = [&](const GameDataItem& slot) {
        return std::pair(slot.Code == lastPlayed, slot.LastSave);
    };
    std::pair<bool, QString> latest;
    for (const GameDataItem& slot : gameData) {
        if (slot.Used) latest = std::max(latest, visit(slot));
    }
    QList<SlotRow> rows;
    for (const GameDataItem& slot : gameData) {
        SlotRow row;
        row.code = slot.Code;
        if (slot.Used) {
            row = {.code = slot.Code,
                   .isUsed = true,
                   .isLatest = visit(slot) == latest,
                   .teamName = slot.TeamName,
                   .season = slot.Season,
                   .day = slot.Day,
                   .country = slot.Country,
                   .lastSave = slot.LastSave,
                   .maillotType = slot.MaillotType,
                   .maillotC1 = slot.MaillotC1,
                   .maillotC2 = slot.MaillotC2};
        }
        rows.append(row);
    }
    return rows;
}

QList<BaseRow> baseRows(const QList<DBDataItem>& dbData, const QString& folder) {
    QList<BaseRow> rows;
    for (const DBDataItem& base : dbData) {
        BaseRow row{base.Code, base.Available == 1, base.Name, base.User, base.Description};
        if (row.isAvailable && base.Code >= firstCustomBase) {
            row.isOwn = base.User == playerOwner;
            row.isWomens = isWomensFile(folder + '/' + base.Filename);
            row.description.chop(dateLength + 1);
            row.date = base.Description.right(dateLength);
        }
        rows.append(row);
    }
    return rows;
}

#include "moc_slot_rows.cpp"
