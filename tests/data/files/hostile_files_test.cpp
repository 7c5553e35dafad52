#include "hostile_files.h"

#include "child_process.h"
#include "engine.h"
#include "log.h"
#include "quick_folder.h"
#include "saved_careers.h"
#include "small_world.h"
#include "sqlite_control.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <sys/mman.h>
#include <sys/time.h>

namespace {

/// From now on the process may work for so many seconds (0: without end).
void limitWork(int seconds) {
    const itimerval time{{0, 0}, {seconds, 0}};
    setitimer(ITIMER_PROF, &time, nullptr);
    alarm(15 * seconds);  // if it only waits
}

/// What the player does at one go. Tells whether it worked; the process ends if it takes too long.
template <class Work>
bool act(Work work) {
    limitWork(2);
    return !failureOf(work);
}

void look(SQLiteControl& database, const QString& db) {
    act([&] { database.CreateTableHitos(db); });
    act([&] { database.GetTeamData(db); });
    act([&] { database.GetBestRiderData(db); });
    act([&] { database.GetRiderData(db, -1, false); });
    act([&] { database.GetRaces(db); });
    act([&] { database.GetStageProfile(db, 1, 1); });
    act([&] { database.GetFinancesData(db); });
    act([&] { database.PagoDiaCiclistas(db); });
    act([&] { database.DesbloquearCiclistas(db); });
}

void goOn(SQLiteControl& database, int slot) {
    QString db;
    if (!act([&] { db = database.careerIn(slot); })) return;
    look(database, db);
    database.ChangeDay(slot);
}

void begin(SQLiteControl& database, int slot, int base) {
    act([&] {
        database.clearFreeSlot(slot);
        if (!database.DuplicateDBforPlaying(slot, base, {.teamName = "New"}))
            throw Failure("It can't be written");
        database.completeCareer(slot, "Eva", "Soler", FrontEnd::manager);
    });
}

/// Whatever the player may do with the files that lie there.
void playWithAll(SQLiteControl& database) {
    database.GetUserBasicData();
    database.GetDBBasicData();
    goOn(database, 2);
    if (act([&] { database.openBase(3); })) look(database, database.paths[0]);
    if (act([&] { database.CreateCustomTemp(3, 0); })) act([&] { database.CopyTemptoCustom(4); });
    begin(database, 3, 3);
    goOn(database, 3);
    act([&] { database.BorrarPartida(2); });
    begin(database, 2, 4);
}

/// One file of the saves is hostile; the career in slot 1 must come out of it as it was.
void tryFile(const SavedCareers& saves, const QString& folder, int seed) {
    const QString victim = QStringList{"/Custom3.DB", "/Custom3.DB", "/Main.DB", "/Slot2.DB"}[seed % 4];
    limitWork(0);
    saves.copyTo(folder);
    const QByteArray career = contentOf(folder + "/Slot1.DB");
    makeHostile(folder + victim, seed);
    act([&] {
        Engine engine(folder, saves.package);
        playWithAll(*engine.create<SQLiteControl>());
    });
    OpenDatabase::closeIdle();
    if (contentOf(folder + "/Slot1.DB") != career) throw Failure("another career was changed");
    if (Connection(folder + "/Main.DB").value("SELECT Used FROM GameData WHERE Code = 1").toInt() != 1) {
        throw Failure("another career was lost");
    }
}

/// What the processes that try the files tell: where they are, and what went wrong.
struct Report {
    int seed;
    char fault[200];
};

}  // namespace

/// Others, or more of them: DOSSARD_HOSTILE_FILES=1-10000 build/bin/test_data --gtest_filter='HostileFiles.*'
TEST(HostileFiles, HurtNothingButThemselves) {
    const QString wanted = qEnvironmentVariable("DOSSARD_HOSTILE_FILES", "1-40");
    const int last = wanted.section('-', 1).toInt();
    const SavedCareers saves;
    const QTemporaryDir folder(quickFolder());
    auto* report = static_cast<Report*>(
        mmap(nullptr, sizeof(Report), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    for (report->seed = wanted.section('-', 0, 0).toInt(); report->seed <= last; ++report->seed) {
        const pid_t child = startProcess([&] {
            const LogCapture quiet;
            for (; report->seed <= last; ++report->seed) {
                const auto fault = failureOf([&] { tryFile(saves, folder.path(), report->seed); });
                if (!fault) continue;
                qstrncpy(report->fault, fault->toUtf8(), sizeof report->fault);
                _exit(1);
            }
        });
        int state = 0;
        waitpid(child, &state, 0);
        EXPECT_EQ(state, 0) << "file " << report->seed << ": "
                            << (WIFSIGNALED(state) ? strsignal(WTERMSIG(state)) : report->fault);
    }
    munmap(report, sizeof(Report));
}
