/*
 * Takes a code from the player, fetches the patch that belongs to it and repairs the career with
 * it. SendCode starts fetchPatch, which looks up the service's address if mainPath is empty, reads
 * the answer into MyPatch and lets apply choose between an SQL script, a repeated season change
 * and a return to an earlier day. bugFixed links result and closing: show sets it, and
 * CloseBugResolution reloads the scene only when it is true.
 */
#include "super_patcher.h"

#include "database_copy.h"
#include "day_phase.h"
#include "engine.h"
#include "guard.h"
#include "league_file.h"
#include "repairable_scene.h"
#include "service_addresses.h"
#include "service_answer.h"
#include "sqlite_control.h"
#include "web.h"

#include <QRegularExpression>

namespace {

constexpr int dayRewind = 9999;          // AdditionalValue of a patch that turns the clock back
constexpr int lastPhase = 8;             // of a day, for support; headquarters once had two after the races
constexpr int seasonResetStep = 5;       // ageing and contracts are done by then
constexpr double coverTime = 0.4;        // seconds until the cover hides the scene
constexpr int longestPatch = 1'000'000;  // bytes

SuperPatcher::PatchItem readPatch(const QByteArray& body) {
    const QString wrapped = ServiceAnswer::cleaned(QString::fromUtf8(body));
    // Drops the first and last character, which enclose the record, as "[{...}]" becomes "{...}".
    const ServiceAnswer answer(wrapped.mid(1, wrapped.size() - 2));
    SuperPatcher::PatchItem patch;
    answer.read("Code", patch.Code);
    answer.read("UserCode", patch.UserCode);
    answer.read("FixSQL", patch.FixSQL);
    answer.read("Additional", patch.Additional);
    answer.read("AdditionalValue", patch.AdditionalValue);
    return patch;
}

}  // namespace

void SuperPatcher::start() { sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName); }

void SuperPatcher::GetIP() { run(fetchAddress()); }

Task SuperPatcher::fetchAddress() {
    guarded([] { return QString("Looking for a league"); },
            [this] { LeagueFile::enter(engine().preferences()); });
    const auto request = engine().web().get(ServiceAddresses::addressFile(engine().preferences()));
    co_await answer(request);
    if (request->succeeded()) {
        mainPath = ServiceAddresses::servicePath(request->body);
    } else {
        Log::error(request->error);
    }
}

// The panel

void SuperPatcher::OpenFixPanel() {
    if (mainPath.isEmpty()) GetIP();
    fixPanel.open();
    // closeProgressBar is true from SendCode until fetchPatch has its answer, so a panel reopened
    // in between keeps its state.
    if (closeProgressBar) return;  // the answer to the last code is still on its way
    userCode.set({});
    OkFixButton = false;
    fixResultPanel = false;
    fixResult = Waiting;
    emit changed();
}

void SuperPatcher::SendCode() {
    if (userCode.text().isEmpty()) return;
    fixResultPanel = true;
    fixResult = Waiting;  // what the last code brought says nothing about this one
    OkFixButton = false;
    closeProgressBar = true;
    emit changed();
    GetPatch(userCode.text());
}

void SuperPatcher::CloseFixPanel() { fixPanel.close(); }

void SuperPatcher::CloseBugResolution() {
    if (!bugFixed) return CloseFixPanel();
    Panel* cover = manager->transitionPanel();
    if (!cover) return ReloadScene();
    cover->open();
    after(coverTime, &SuperPatcher::ReloadScene);
}

void SuperPatcher::ReloadScene() { manager->ReloadThisSameStatus(); }

/// Also to a player who closed the panel meanwhile: the scene still shows the career as it was.
void SuperPatcher::show(FixResult result) {
    fixPanel.open();
    fixResultPanel = true;
    fixResult = result;
    bugFixed = result == Fixed;
}

// The patch

void SuperPatcher::GetPatch(const QString& UserCode) { run(fetchPatch(UserCode)); }

// The code is taken by value, since the coroutine goes on after its caller has returned and a
// reference might then point at nothing.
Task SuperPatcher::fetchPatch(QString code) {
    co_await seconds(0.6);
    if (mainPath.isEmpty()) co_await fetchAddress();  // the connection may be back
    const auto request =
        engine().web().get(QUrl(mainPath + "GetPatch?UserCode=" + QUrl::toPercentEncoding(code.toUpper())));
    co_await answer(request);
    // Cleared before the checks below, which may throw; otherwise the panel would go on waiting
    // and OpenFixPanel would not reset it.
    closeProgressBar = false;
    emit changed();

    if (!request->succeeded()) {
        mainPath.clear();  // the service may have moved
        throw Failure(request->error);
    }
    if (request->body.size() > longestPatch) throw Failure("The answer is too long for a repair");
    MyPatch = readPatch(request->body);
    // A failure thrown by a repair ends as Failed on the panel, and the button is freed either
    // way.
    if (!succeeded(failureOf([this] { apply(); }))) show(Failed);
    OkFixButton = true;
    emit changed();
}

// Additional decides first: "NO" stands for a script, a RESETSEASON word for the season change.
// Other texts are read as day and phase, as in "120-3", but only if AdditionalValue is 9999.
void SuperPatcher::apply() {
    static const QStringList seasonResets = {"RESETSEASON1", "RESETSEASON2", "RESETSEASON3"};
    if (MyPatch.Additional == "NO") {
        applyScript();
    } else if (seasonResets.contains(MyPatch.Additional)) {
        AddExceptionalSeasonReset(seasonResetStep);
    } else if (MyPatch.AdditionalValue == dayRewind) {
        goBackToDay();
    }
}

void SuperPatcher::applyScript() {
    if (MyPatch.FixSQL.isEmpty()) {
        Log::write("NO PATCH FOUND");
        return show(NoPatch);
    }
    Log::write("PATCH FOUND");
    // JSON may escape an apostrophe as a backslash and u0027; without the backslash the rest would
    // stay in the SQL and break its text literals.
    MyPatch.FixSQL.replace("u0027", "'");
    Log::write("FIX SQL: " + MyPatch.FixSQL);
    sqlOK = runScript(MyPatch.FixSQL);
    if (!sqlOK) Log::error("SQL ERROR");
    show(sqlOK ? Fixed : Failed);
}

/// The script's statements before a failure stay done; then support needs the save as it was.
bool SuperPatcher::runScript(const QString& sql) {
    // The script runs only if the copy succeeded, as && stops at the first false.
    return succeeded(failureOf([this] { copySave(); })) && sqLite->ApplyPatch(sqLite->paths[0], sql);
}

void SuperPatcher::copySave() {
    // Keeps what follows the last "URI=file:", so "URI=file:/a/b.db" gives "/a/b.db"; a path
    // without the prefix stays whole.
    const QString save = sqLite->paths[0].section("URI=file:", -1);
    copyDatabase(save, save + backUpEnding + engine().deviceTime().toString("yyyyMMdd-HHmmss-zzz"));
}

void SuperPatcher::AddExceptionalSeasonReset(int fixPoint) {
    copySave();
    if (!sqLite->RepairSlot(manager->gameID())) throw Failure("The season can't be changed again");
    manager->RemoteRecoverActualizacionesTemporada(fixPoint);
}

void SuperPatcher::goBackToDay() {
    static const QRegularExpression dayAndPhase("^(\\d+)-(\\d+)$");
    const auto parts = dayAndPhase.match(MyPatch.Additional);
    // Without a match the captures are empty and toInt gives 0, so the test for day < 1 refuses
    // malformed text too.
    const int day = parts.captured(1).toInt();
    const int phase = parts.captured(2).toInt();
    Log::write("Day: " + parts.captured(1) + " Status: " + parts.captured(2));
    // Phases up to 8 are accepted, but one later than racesOver counts as racesOver. BackToDay is
    // tried only once the ranges hold, as || stops at the first true.
    if (day < 1 || day > daysOfSeason || phase > lastPhase ||
        !sqLite->BackToDay(manager->gameID(), day, std::min(phase, DayPhase::racesOver))) {
        throw Failure("There is no way back to day and phase " + MyPatch.Additional);
    }
    manager->ReloadThisSameStatus();
}

#include "moc_super_patcher.cpp"
