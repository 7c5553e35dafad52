/*
 * Checks the list of save slots and the files behind it: what a new game enters, how a slot's day,
 * phase and season move, who is named as a database's owner, and what is left after a deletion.
 * InWorld ties the class under test to the files of a SmallWorld, whose catalogue holds the list
 * and whose db is the career in slot 1. Objects made over the same world thus see each other's
 * changes, which lets SaveSlots read the dates that GameDate has moved. Where a time is compared,
 * deviceTime is replaced by a fixed one.
 */
#include "save_slots.h"

#include "game_date.h"
#include "log.h"
#include "small_world.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>

#include <gtest/gtest.h>

namespace {

using Date = std::array<int, 3>;  // day, phase, season

TEST(SaveSlots, ANewGameBeginsOnTheFirstDay) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    saves.deviceTime = [] { return QDateTime({2021, 3, 7}, {14, 5}); };
    // The apostrophe and the quotes in the name would break a statement into which it was pasted
    // as it is.
    EXPECT_TRUE(saves.UpdateGameData(2, 3, {.teamName = "L'Étape \"42\"", .mColor1 = "001122"}));

    // The list counts from 0, so slot 2 is at place 1.
    const GameDataItem slot = saves.GetUserBasicData().at(1);
    EXPECT_EQ(slot.Used, 1);
    EXPECT_EQ(slot.TeamName, "L'Étape \"42\"");
    EXPECT_EQ(slot.MaillotC1, "001122");
    EXPECT_EQ(slot.UsedDB, 3);
    // The clock has twelve hours and no mark for the afternoon: 14:05 becomes 02:05.
    EXPECT_EQ(slot.LastSave, "2021/03/07-02:05");
    EXPECT_TRUE(QRegularExpression("^US-[a-z0-9]{5,9}28$").match(slot.GameID).hasMatch())
        << slot.GameID.toStdString();
    EXPECT_EQ(saves.GetDay(2), (Date{1, 1, 1}));
}

TEST(SaveSlots, MidnightAndNoonAreTwelve) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    for (const int hour : {0, 12}) {
        saves.deviceTime = [hour] { return QDateTime({2021, 12, 31}, {hour, 30}); };
        const QString id = saves.CreateUserID();  // which counts them from 0
        // The ending is twice the hour of the day: 24 for noon, 0 for midnight, and 28 for the 14
        // hours of the test above. Unlike LastSave, it tells the two twelves apart.
        EXPECT_TRUE(id.startsWith("US-") && id.endsWith(hour ? "24" : "0")) << id.toStdString();
        EXPECT_TRUE(saves.UpdateLastSave(1));
        EXPECT_EQ(saves.GetUserBasicData().at(0).LastSave, "2021/12/31-12:30");
    }
}

TEST(SaveSlots, ASlotThatIsNotThereReadsAsZeros) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    EXPECT_EQ(saves.GetDay(9), Date{});
    EXPECT_EQ(saves.GetSeason(9), 0);
    EXPECT_EQ(saves.GetManagerNS(9), (std::array<QString, 2>{"Manager", "ManagerSurname"}));
}

TEST(SaveSlots, DeletingASlotFreesItEvenWithoutItsFile) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    // One entry waits for the career that is deleted and one for another database; only the first
    // may go.
    for (const QString& db : {world.db, QString("another save")}) saves.SuperShitSQL.append({db, "…"});
    EXPECT_TRUE(saves.BorrarPartida(1));
    EXPECT_FALSE(QFile::exists(world.folder + "/Slot1.DB"));
    ASSERT_EQ(saves.SuperShitSQL.size(), 1);  // nothing of the old career waits for the next one
    EXPECT_EQ(saves.SuperShitSQL[0].db, "another save");
    EXPECT_EQ(saves.GetUserBasicData().at(0).Used, 0);
    // The file is already gone by now, and the deletion has to succeed all the same.
    EXPECT_TRUE(saves.BorrarPartida(1));
}

TEST(SaveSlots, NothingOfADeletedCareerStays) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    const QDir folder(world.folder);
    // Besides copies and a draft of the career, these are the names that SQLite gives to its
    // journals and shared memory beside a database.
    for (const char* name : {"Slot1.DB.before-fix-20260102-101500-000", "Slot1.DB.before-fix-1.draft",
                             "Slot1.DB-journal", "Slot1.DB-wal", "Slot1.DB-shm", "Slot1.DB-mj0A1B2C9D4"}) {
        QFile(folder.filePath(name)).open(QFile::WriteOnly);
    }
    // Fills the entry first, so that the comparison with an item that has nothing but its code
    // shows that the names were wiped.
    Connection(world.catalogue).run("UPDATE GameData SET TeamName = 'Old', ManagerName = 'Ana'");
    EXPECT_TRUE(saves.BorrarPartida(1));
    EXPECT_EQ(folder.entryList({"Slot1*"}), QStringList());
    EXPECT_EQ(saves.GetUserBasicData().at(0), GameDataItem{.Code = 1});
}

TEST(SaveSlots, KnowsWhoMadeADatabase) {
    SmallWorld world;
    InWorld<SaveSlots> saves(world);
    // Without the column the owner reads as empty and can't be set. Each of the two calls has to
    // log one error.
    world.run("ALTER TABLE UserData DROP COLUMN DataBaseOwner");
    {
        const LogCapture log;
        EXPECT_EQ(saves.GetOwnerUserData(world.db), "");
        EXPECT_FALSE(saves.SetOwnerUserData(world.db, "Other"));
        EXPECT_EQ(log.errors().size(), 2);
    }
    EXPECT_TRUE(saves.AnadirOwnerColumnUserData(world.db));
    EXPECT_EQ(saves.GetOwnerUserData(world.db), "Vorn studios");  // not the text that marks the game's own
    EXPECT_TRUE(saves.SetOwnerUserData(world.db, stockOwner));
    // Adding the column a second time must succeed and leave the owner that was just set.
    EXPECT_TRUE(saves.AnadirOwnerColumnUserData(world.db));
    EXPECT_EQ(saves.GetOwnerUserData(world.db), stockOwner);

    // With no row left, an UPDATE would change nothing, so setting the owner has to create the
    // row.
    world.run("DELETE FROM UserData");
    EXPECT_TRUE(saves.SetOwnerUserData(world.db, "Other"));
    EXPECT_EQ(saves.GetOwnerUserData(world.db), "Other");
}

TEST(SaveSlots, WritersTellWhenTheCatalogueIsGone) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    // The folder is missing too. In a folder that exists, SQLite could simply create an empty file
    // and the calls would fail for another reason.
    saves.mainDBPath = "URI=file:" + world.folder + "/nowhere/Main.DB";
    const LogCapture log;
    EXPECT_FALSE(saves.UpdateGameData(1, 0, {}));
    EXPECT_FALSE(saves.InsertNewDB(3, "a", "b", "c", "d"));
    EXPECT_FALSE(saves.BorrarPartida(2));
    EXPECT_EQ(saves.Obtenerversion(saves.mainDBPath), -1);
    EXPECT_THROW(saves.GetManagerNS(1), Failure);
}

TEST(SaveSlots, ASaveBelongsToOneFrontEnd) {
    const SmallWorld world;
    Connection connection(world.db);
    EXPECT_EQ(frontEnd(connection), FrontEnd::manager);
    setFrontEnd(connection, FrontEnd::hub);
    EXPECT_EQ(frontEnd(connection), FrontEnd::hub);
}

TEST(GameDate, MovesTheSlotsDate) {
    const SmallWorld world;
    InWorld<SaveSlots> saves(world);
    InWorld<GameDate> date(world);
    // The dates are day, phase and season. A new day or season sets the phase back to 0, as {5, 6,
    // 2} to {6, 0, 2} shows, while the repair changes the day alone. The move for slot 9 reports
    // success and must leave slot 1 as it is.
    struct Case {
        const char* name;
        Date before;
        std::function<bool()> move;
        Date after;
    };
    const std::vector<Case> cases = {
        {"next day", {5, 6, 2}, [&] { return date.ChangeDay(1); }, {6, 0, 2}},
        {"next season", {72, 6, 2}, [&] { return date.ChangeSeason(1); }, {1, 0, 3}},
        {"next phase", {5, 0, 2}, [&] { return date.IncreaseStatus(1); }, {5, 1, 2}},
        {"any phase", {5, 0, 2}, [&] { return date.SetStatus(7, 1); }, {5, 7, 2}},
        {"back", {40, 3, 2}, [&] { return date.BackToDay(1, 12, 4); }, {12, 4, 2}},
        {"repair", {40, 3, 2}, [&] { return date.RepairSlot(1); }, {1, 3, 2}},
        {"another slot", {40, 3, 2}, [&] { return date.ChangeDay(9); }, {40, 3, 2}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        Connection(world.db).run("DELETE FROM GameData");  // what the list has counts for such a career
        Connection(world.catalogue)
            .run("UPDATE GameData SET Day = ?, Status = ?, Season = ? WHERE Code = 1", one.before[0],
                 one.before[1], one.before[2]);
        EXPECT_TRUE(one.move());
        EXPECT_EQ(saves.GetDay(1), one.after);
    }
    // Holds only as long as the repair is the last case that finds its slot; a case added after it
    // may change both values.
    EXPECT_EQ(date.nextDay, 1);  // from the repair
    EXPECT_EQ(date.currentSeason, 2);
}

}  // namespace
