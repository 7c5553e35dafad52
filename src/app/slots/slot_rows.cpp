/*
 * Turns the stored records of save slots and of databases into rows for the lists. slotRows works
 * on its records alone, while baseRows also opens the file of each available custom world, through
 * lookInto, for what the record doesn't hold. Where baseRows leaves a name empty, title() finds a
 * word for it when asked.
 */
#include "slot_rows.h"

#include "database_files.h"
#include "interface_language.h"
#include "open_database.h"
#include "save_slots.h"
#include "sql_connection.h"
#include "value_limits.h"

#include <algorithm>

namespace {

/// What only the world itself tells. The file may be from anywhere.
void lookInto(const QString& path, BaseRow& row) {
    attempt([&] {
        Connection world(OpenDatabase::openForeign(path));
        row.isWomens = isWomens(world);
        const ValueLimits pattern("Team", "Maillot", "INTEGER");
        const ValueLimits color("Team", "M1", "TEXT");
        Statement teams =
            world.query("SELECT Maillot, M1, M2 FROM Team WHERE Category = 1 ORDER BY Level DESC LIMIT 3");
        while (teams.next()) {
            // Without the wrapping QVariant, append would join the three values to the list one by
            // one: two teams would give six entries instead of two.
            row.kits.append(
                QVariant(QVariantList{pattern.fit(teams.value(0)).toInt(), color.fit(teams.value(1)).toText(),
                                      color.fit(teams.value(2)).toText()}));
        }
    });
}

}  // namespace

QString BaseRow::title() const {
    return name.isEmpty()
               ? InterfaceLanguage::shared().word(isWomens ? "txtYourWomensWorld" : "txtYourMensWorld")
               : name;
}

QList<SlotRow> slotRows(const QList<GameDataItem>& gameData, int lastPlayed) {
    // Dates alone don't tell the morning from the afternoon.
    const auto visit = [&](const GameDataItem& slot) {
        // The flag is compared before the date: if slot 2 is lastPlayed, (true, its date) beats
        // (false, a later date) of slot 1. If no used slot is lastPlayed, the dates decide as
        // text, and slots that share the latest one are all marked.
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
            // isHub and isNewer are not filled here and stay false.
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

QList<BaseRow> baseRows(const QList<DBDataItem>& dbData, const QString& folder, int unsaved) {
    QList<BaseRow> rows;
    for (const DBDataItem& base : dbData) {
        BaseRow row{base.Code, base.Available == 1, base.Name, base.User, base.Description};
        if (row.isAvailable && base.Code >= firstCustomBase) {
            row.isOwn = base.User == playerOwner;
            row.isChanged = base.IsChanged;
            // A list that was lost for good leaves only the file's name.
            const QStringList nameless = {ownWomensWorld, ownMensWorld, base.Filename};
            if (nameless.contains(base.Name)) row.name.clear();
            // Cuts the date and the one character before it; the next line reads the date from the
            // uncut record, not from the row.
            row.description.chop(dateLength + 1);
            row.date = base.Description.right(dateLength);
            lookInto(folder + '/' + base.Filename, row);
        }
        // With unsaved = -4 the mark goes to place 4 only while that is free, with 4 only while it
        // is taken.
        row.hasUnsaved = unsaved != 0 && unsaved == (row.isAvailable ? base.Code : -base.Code);
        rows.append(row);
    }
    return rows;
}

#include "moc_slot_rows.cpp"
