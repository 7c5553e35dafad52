/*
 * Brings the databases into the save folder before the game goes on, then compares the program's
 * version with the stored one. start() and tryAgain() both run prepare(), which leaves copying and
 * waiting to other threads. BasesCopiadas turns true only at its end; a failure on the way is kept
 * in `failure_` and ends it early. copy() leaves its outcome in `copyFailure_`, which the next
 * copy clears.
 */
#include "update_control.h"

#include "database_copy.h"
#include "engine.h"
#include "numbers.h"
#include "preferences.h"
#include "side_work.h"
#include "sql_connection.h"
#include "sqlite_control.h"
#include "storage_watch.h"

#include <QCoreApplication>

#include <atomic>

namespace {

constexpr float lastWithOldTemplates = 1.1F;  // installed over such a version, the game brings new templates

QString asText(bool value) { return value ? "True" : "False"; }

}  // namespace

UpdateControl::UpdateControl() : version(QCoreApplication::applicationVersion()) {}

void UpdateControl::start() { run(prepare()); }

void UpdateControl::tryAgain() {
    // Does nothing unless tell() has reported a failure, which prepare() clears again.
    if (!failure_.isEmpty()) run(prepare());
}

Task UpdateControl::prepare() {
    QStringList missing;
    for (const QString name : {"Main.DB", "Default.DB", "DefaultF.DB"}) {
        if (!isDatabaseThere(engine().saveFolder() + '/' + name)) missing.append(name);
    }
    BasesCopiadas = false;
    failure_.clear();
    emit changed();
    co_await copy(missing);
    if (copyFailure_) {
        tell(copyTrouble_, "The databases can't be copied: " + *copyFailure_);
        co_return;  // without them no career can begin, so the next scene goes on waiting
    }
    // A Main.DB that has just been copied needs no waiting.
    if (!missing.contains("Main.DB")) {
        auto waiting = std::async(std::launch::async, waitForCatalogue, engine().saveFolder());
        co_await outside([&] { return hasEnded(waiting); });
        if (const auto failure = waiting.get()) {
            tell("txtFileInUse", "The list of careers is in use: " + *failure);
            co_return;
        }
    }
    engine().create<SQLiteControl>();
    co_await checkVersion();
    // Reached even if checkVersion() couldn't replace the templates: that is only logged.
    BasesCopiadas = true;
}

// `reason` must not be empty, or tryAgain() would see no failure.
void UpdateControl::tell(const QString& title, const QString& reason) {
    failureTitle_ = title;
    failure_ = reason;
    emit changed();
    Log::error(reason);
}

/// After an update of the game an old install gets the new templates, once.
Task UpdateControl::checkVersion() {
    Preferences& preferences = engine().preferences();
    bool isNumber = false;
    newVer = version.toFloat(&isNumber);
    if (!isNumber) {
        Log::error("The version \"" + version + "\" is no number");
        co_return;
    }
    const QString number = Numbers::shortest(newVer);
    if (!preferences.has("Version")) {
        preferences.set("Version", static_cast<double>(newVer));
        Log::write("Creating version control : " + version);
        co_return;
    }
    // A float widened to double and narrowed again is unchanged, so equal versions pass the ==
    // below.
    currentVer = static_cast<float>(preferences.real("Version"));
    const bool isOld = newVer <= lastWithOldTemplates;
    const bool wasReplaced = preferences.has("VersionDB");
    Log::write("Version: " + number + ", VersionDB: " + asText(wasReplaced));
    Log::write(asText(isOld));
    Log::write(asText(!wasReplaced));
    if (isOld && !wasReplaced) {
        Log::write("Dentro del if");
        co_await SustituirDBs();
        // Set only after success, so a failed replacement is tried again at the next start, even
        // if the version is the same by then.
        if (!copyFailure_) preferences.set("VersionDB", 1);
    }

    if (newVer == currentVer) {
        Log::write("Version is up to date : " + number);
        co_return;
    }
    Log::write("Version has changed from " + Numbers::shortest(currentVer) + " to " + number);
    preferences.set("Version", static_cast<double>(newVer));
    Log::write((currentVer < newVer ? "Updgraded to " : "Downgraded to ") + number);
}

Task UpdateControl::SustituirDBs() {
    Log::write("Comenzamos la sustitucion");
    // Main.DB is not among them and stays as it is.
    const QStringList templates{"Default.DB", "DefaultF.DB"};
    co_await copy(templates);
    if (copyFailure_) Log::error("Error al sustituir bd: " + *copyFailure_);
}

/// Copies databases from the package one after another. Each old file stays until its new one is complete.
Task UpdateControl::copy(QStringList names) {
    // Cleared even for an empty list, because callers look at it right afterwards.
    copyFailure_.reset();
    if (names.isEmpty()) co_return;
    const QString package = engine().packageFolder() + '/';
    const QString saves = engine().saveFolder() + '/';
    std::atomic<int> copied = 0;
    // The thread uses locals of this coroutine by reference. They outlive it, since the future is
    // declared after them and its destructor waits for the thread.
    auto copying = std::async(std::launch::async, [&] {
        const StorageWatch storage;
        auto failure = failureOf([&] {
            for (const QString& name : names) {
                Log::write("Cargando " + name.section('.', 0, 0) + ": ");
                copyDatabase(package + name, saves + name);
                ++copied;
            }
        });
        // Written on the other thread; prepare() reads it only after get() below has returned.
        copyTrouble_ = storage.text("txtCopyFailed");
        return failure;
    });
    co_await outside([&] {
        // The early return for an empty list rules out a division by zero. One of three files
        // copied gives 1/3.
        progress_ = static_cast<double>(copied) / static_cast<double>(names.size());
        return hasEnded(copying);
    });
    copyFailure_ = copying.get();
}

#include "moc_update_control.cpp"
