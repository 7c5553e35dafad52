/*
 * Talks to the league's service: lists and downloads shared worlds, rates them and shares the
 * player's own. The requests are coroutines that first have `findService` fill `onlinePath`; it is
 * emptied when a question gets no answer, so that the next one looks again. `enterLeague` has to
 * fill `myUser` and `myDbs` before a world can be shared. Sharing then leads through panels, from
 * the owner's name if the league knows none, to the world's name and text, its place among his
 * worlds and the upload. Troubles are kept in `silence_` and `uploadFault_` as the keys of texts
 * to show.
 */
#include "db_system_control.h"

#include "compared_name.h"
#include "editor_control.h"
#include "guard.h"
#include "hand_over.h"
#include "league_file.h"
#include "preferences.h"
#include "service_addresses.h"
#include "side_work.h"
#include "sqlite_control.h"
#include "storage_watch.h"

#include <QFile>
#include <QJsonDocument>
#include <QRegularExpression>
#include <QScopeGuard>

namespace {

// Preferences: `basePath` is kept by the sign-in to the league.
constexpr auto basePath = "Path";
constexpr auto accountNumber = "DBUserID";
// And what is typed for a world that isn't shared yet: the world's place, beside the texts of `typed_`.
constexpr auto typedWorld = "ShareWorld";
constexpr double keepingTime = 0.5;  // seconds: a phone may end the game without a word

// Measured after `shareable` has cleaned the text, so blanks at the ends and signs that are taken
// out don't count.
constexpr int shortestName = 3;  // characters
constexpr int shortestDescription = 10;

/// Some keyboards send an accent as a sign of its own.
QString composed(const QString& text) { return text.normalized(QString::NormalizationForm_C); }

/// What passes through the service's answers and addresses unharmed.
QString shareable(const QString& text) {
    // In an address these two signs separate the parts of a query.
    static const QRegularExpression unsafe("[&=]");
    // `simplified` comes last because removing signs leaves gaps: "a & b" without its sign has two
    // blanks, which become one.
    return LeagueAnswer::plain(composed(text)).replace('\'', QChar(0xb4)).remove(unsafe).simplified();
}

QString ownerIn(const QString& text) {
    // Letters, digits, underscores, blanks and combining marks stay, in any script thanks to the
    // Unicode option. "O'Neil-Ray" becomes "ONeilRay".
    static const QRegularExpression punctuation("[^\\w\\s\\p{M}]",
                                                QRegularExpression::UseUnicodePropertiesOption);
    return composed(text).remove(punctuation).simplified();
}

bool isOwner(const QString& name) { return !name.isEmpty() && name != playerOwner && name != stockOwner; }

}  // namespace

void DBSystemControl::wake() {
    Slot = engine().preferences().integer(typedWorld);
    // The kept texts are put back before the handlers are attached in the next loop.
    for (const auto& [key, text] : typed_) text->setQuietly(engine().preferences().text(key));
    for (const auto& [key, text] : typed_) text->onChange([this] { liftWarnings(); });
    every(keepingTime, keepingTime, &DBSystemControl::keepTexts);
}

void DBSystemControl::start() {
    Preferences& preferences = engine().preferences();
    // Written only if it is missing, so a number from an earlier time stays.
    if (!preferences.has(accountNumber)) preferences.set(accountNumber, 0);
    run(enterLeague());
}

// Otherwise what was typed since the last turn of the timer, up to half a second, would be lost.
void DBSystemControl::disabled() { keepTexts(); }

void DBSystemControl::keepTexts() {
    Preferences& preferences = engine().preferences();
    // Kept with the texts, because `TryUploadingDB` tells by the slot whether they belong to the
    // world being shared.
    preferences.set(typedWorld, Slot);
    for (const auto& [key, text] : typed_) preferences.set(key, text->text());
}

// Requests

/// The service may have moved since the last time, and a league on this machine may have started after the
/// game.
Task DBSystemControl::findService() {
    if (!onlinePath.isEmpty()) co_return;
    Preferences& preferences = engine().preferences();
    bool isFriends = false;  // which tells itself where it is; the path may be another league's
    guarded([] { return QString("Looking for a league"); },
            [&] { isFriends = LeagueFile::enter(preferences); });
    const auto request = engine().web().get(ServiceAddresses::addressFile(preferences));
    co_await answer(request);
    // A freshly read address wins. Failing that, the path from the last sign-in serves, except in
    // a friend's league, where `onlinePath` stays empty.
    if (request->succeeded()) {
        onlinePath = ServiceAddresses::servicePath(request->body);
    } else if (!isFriends) {
        onlinePath = preferences.text(basePath);
    }
}

/// `answer` stays empty if there is none; the service is looked for anew next time then.
Task DBSystemControl::ask(LeagueQuery query, LeagueAnswer* answer) {
    co_await findService();
    // The pointer leads into the frame of the calling coroutine, which waits for this one and so
    // keeps the answer alive.
    co_await askLeague(engine().web(), query.at(onlinePath), answer);
    if (answer->text().isEmpty()) onlinePath.clear();
}

/// Waits for the answer, and shows how far it is.
TaskWait DBSystemControl::followed(std::shared_ptr<WebRequest> request) {
    // The condition owns the request, which therefore lives as long as the wait. The signal goes
    // out only when the progress has moved.
    return outside([this, request = std::move(request)] {
        if (progress_ != request->progress) {
            progress_ = request->progress;
            emit progressed();
        }
        return request->done;
    });
}

/// Has the league tell who the player is there and what he shares, unless it has done so. What it hasn't told
/// it is asked for again next time.
Task DBSystemControl::enterLeague() {
    // Two entries at once would overwrite each other's `myUser`. The second caller waits and then
    // finds the outcome of the first in `myUser` and `silence_`.
    if (isEntering_) {
        co_await outside([this] { return !isEntering_; });
        co_return;
    }
    const QString league = accounts().presentLeague();
    // `league_` is set only after an entry without trouble, so a failed one never ends here.
    if (league_ == league) co_return;
    isEntering_ = true;
    // Runs however the coroutine ends. If the flag stayed set, later callers would wait for ever.
    const auto end = qScopeGuard([this] { isEntering_ = false; });
    silence_ = nullptr;
    league_.reset();
    onlinePath.clear();  // nobody else may read the number
    myUser = {};
    myDbs.clear();
    for (const DBUserData& own : accounts().in(league)) {
        co_await GetMyData(own);
        if (myUser.UserID) accounts().keep(league, myUser);
        if (myUser.UserID) co_await GetMyDbs(myUser);
        // The accounts kept for this league are tried in turn until the league knows one. Trouble
        // ends the search too, since it says nothing about the account.
        if (myUser.UserID || silence_) break;
    }
    if (!silence_) league_ = league;
}

Task DBSystemControl::GetMyData(DBUserData own) {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("MyUser").add("UserCode", own.UserID).add("Owner", own.UserName), &answer);
    // "NU" sets no `silence_`, so `enterLeague` goes on to the next account. Any other answer
    // without a valid account stops it.
    const auto account = answer.record<DBUserData>();
    if (account && account->UserID) {
        myUser = *account;
    } else if (!answer.is("NU")) {
        silence_ = answer.is("GU") ? "txtGuessedTooOften" : silenceOf(engine());
    }
}

// Takes a copy, as callers pass `myUser`, which may be changed while this waits.
Task DBSystemControl::GetMyDbs(DBUserData own) {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("GetMyDBs").add("UserCode", own.UserID).add("Owner", own.UserName), &answer);
    const auto worlds = answer.list<DBData>("Bases");
    if (!worlds) {
        Log::error("Error insrting db");
        silence_ = silenceOf(engine());
        // Matters after an upload, when the league has been entered already: without it the next
        // entry would return early and the list would stay old.
        league_.reset();
        co_return;
    }
    myDbs = *worlds;
    FillMyDbs();
}

// The list

void DBSystemControl::OpenDataBaseSelector() {
    listState = Loading;
    emit listChanged();
    editorcontrol->ActivateTitle(EditorControl::SharedWindow);
    run(GetDataBasesInfoFromServer());
}

Task DBSystemControl::GetDataBasesInfoFromServer() {
    LeagueAnswer answer;
    co_await ask(LeagueQuery("DBforDownload21"), &answer);
    auto worlds = answer.list<DBData>("Bases");
    // An empty list is an answer too and counts as `Listed`. Without an answer `DBList` keeps its
    // former worlds, but `LoadCurrent` shows no rows.
    listState = worlds ? Listed : NoAnswer;
    if (worlds) {
        sortByRating(*worlds);
        DBList = *worlds;
        Log::write(QString::number(DBList.size()));
    }
    turnTo(0);
}

void DBSystemControl::turnTo(int page) {
    // `clamp` needs an upper bound that isn't below the lower one, so `pages` must give at least
    // 1, even for an empty list.
    currentPage = std::clamp(page, 0, pages() - 1);
    LoadCurrent();
}

void DBSystemControl::LoadCurrent() {
    QList<SharedWorldRow> rows;
    if (listState == Listed) {
        // Page 0 begins at row 0 and page 2 at twice `pageSize`; `mid` cuts the last page short
        // where the list ends.
        for (const DBData& world : DBList.mid(currentPage * pageSize, pageSize))
            rows.append(SharedWorldRow::of(world));
    }
    chosen = rows.isEmpty() ? -1 : 0;
    page_.set(rows);
    emit listChanged();
}

void DBSystemControl::Next80() { turnTo(currentPage + 1); }

void DBSystemControl::Prev80() { turnTo(currentPage - 1); }

void DBSystemControl::SelectDataBaseFromList(int row) {
    // Counts within the page shown, not within `DBList`.
    if (row < 0 || row >= page_.size()) return;
    chosen = row;
    emit listChanged();
}

// Downloading

void DBSystemControl::DownloadDB(int code) {
    // The open panel marks a running download, and a second one isn't begun.
    if (LockCopyingPanel_.isOpen()) return;
    const auto world =
        std::find_if(DBList.begin(), DBList.end(), [&](const DBData& each) { return each.ID == code; });
    if (world == DBList.end()) throw Failure(QString("There is no shared world %1").arg(code));
    // The world is copied into the callback, because a new list may have replaced `DBList` by the
    // time it is called.
    editorcontrol->replace([this, world = *world] { run(DownloadDBCo(world)); });
}

Task DBSystemControl::DownloadDBCo(DBData world) {
    LockCopyingPanel_.open();
    co_await findService();
    // Doesn't go through `ask`, as the progress, the status and the raw bytes are needed here.
    const auto request =
        engine().web().get(LeagueQuery("GetFileInBiteArray21").add("Code", world.ID).at(onlinePath));
    co_await followed(request);
    Log::write("DownloadedBytes: " + QString::number(request->body.size()));
    // Holds for a failed request; once the file has arrived, the storing below sets both anew.
    QString text = request->status == 404 ? "txtWorldGone" : "txtNoConnection";
    std::optional<QString> failure = request->error;
    if (request->succeeded()) {
        const DBDataItem row{editorcontrol->currentSlot, 1,       world.BDName, world.Creador, {},
                             world.DBDescripcion,        world.ID};
        // Stored on another thread, so the game goes on meanwhile. The references lead into this
        // coroutine's frame, which stays until the wait below is over.
        auto storing = std::async(std::launch::async, [&] {
            const StorageWatch storage;
            auto fault = failureOf([&] { editorcontrol->sqLite->takeSharedWorld(row, request->body); });
            text = storage.text("txtBaseNotOpened");
            return fault;
        });
        co_await outside([&] { return hasEnded(storing); });
        // The thread has ended, so this doesn't block, and `text` may be read from here on. An
        // empty `failure` means that the world is stored.
        failure = storing.get();
    }
    LockCopyingPanel_.close();
    if (failure) {
        editorcontrol->tell(text, *failure);
    } else {
        DBCreatedPanel_.open();
    }
}

void DBSystemControl::LoadScene1() { engine().loadScene(editorScene); }

// Rating

DBDataItem DBSystemControl::catalogueRow(int slot) const {
    for (const DBDataItem& world : editorcontrol->dbData) {
        if (world.Code == slot) return world;
    }
    // An unknown slot gives an empty row, and with it empty names in the panel.
    return {};
}

QString DBSystemControl::ratedWorld() const { return catalogueRow(RateSlot).Name; }

QString DBSystemControl::ratedOwner() const { return catalogueRow(RateSlot).User; }

void DBSystemControl::OpenRate(int slot) {
    // Set before the signal, as `ratedWorld` and `ratedOwner` look the row up by it.
    RateSlot = slot;
    emit asked();
    RatePanel_.open();
}

void DBSystemControl::Rate(int stars) {
    RatePanel_.close();
    // The row is handed over as a copy, so opening the panel for another world doesn't redirect
    // this rating.
    run(RateDBCo(stars, catalogueRow(RateSlot)));
}

Task DBSystemControl::RateDBCo(int stars, DBDataItem world) {
    LeagueAnswer answer;
    LeagueQuery rating("Rate21");
    rating.add("Name", world.Name).add("User", world.User).add("Desc", world.Description).add("Stars", stars);
    if (world.SharedID) rating.add("Code", world.SharedID);  // its author may have changed all else
    co_await ask(rating, &answer);
    if (answer.is("OK")) {
        rated_.open();
        co_return;
    }
    // No text at all means that nobody answered; any answer but "OK" is taken to mean that the
    // world is gone.
    editorcontrol->tell(answer.text().isEmpty() ? "txtNoConnection" : "txtWorldGone",
                        "Not rated: " + world.Name);
}

// Sharing: the owner's name, once; the world's name; its place among those shared before; and off it goes

void DBSystemControl::TryUploadingDB(int slot) {
    editorcontrol->leaveOut(slot, [this, slot] {
        // Compares and stores in one step: texts typed for slot 3 stay when 3 is tried again and
        // are cleared when 4 is.
        if (std::exchange(Slot, slot) != slot) CancelNombreYDef();  // what was typed is another world's
        run(beginSharing());
    });
}

Task DBSystemControl::beginSharing() {
    if (asking_.isOpen()) co_return;
    asking_.open();
    co_await enterLeague();
    asking_.close();
    // Has to come before the look at `UserID`, which may be 0 after a failed enquiry as well; a
    // player with an account would then be asked for a new name.
    if (silence_) {
        editorcontrol->tell(silence_, "The league hasn't told who the player is");
        co_return;
    }
    if (!myUser.UserID) {
        OpenGetOwnerName();
        co_return;
    }
    owner = myUser.UserName;
    NameDB();
}

void DBSystemControl::OpenGetOwnerName() {
    isOwnerWrong_ = false;
    emit asked();
    DBOwnerTween_.open();
}

void DBSystemControl::SetOwnerName() {
    // Kept until `UpdateDBCo` sends it; until then the league doesn't know the name.
    owner = ownerIn(ownerName_.text());
    isOwnerWrong_ = !isOwner(owner);
    if (isOwnerWrong_) ownerName_.set({});
    emit asked();
    if (isOwnerWrong_) return;
    DBOwnerTween_.close();
    NameDB();
}

void DBSystemControl::CancelGetOwnerName() { DBOwnerTween_.close(); }

void DBSystemControl::NameDB() {
    isNameWrong_ = isTextWrong_ = false;
    emit asked();
    DBDataPanel_.open();
}

void DBSystemControl::AceptarNombreYDef() {
    // The cleaned texts go back into the fields, so the player sees what will be sent and the
    // lengths are measured on that.
    worldName_.set(shareable(worldName_.text()));
    worldText_.set(shareable(worldText_.text()));
    // Both are judged before returning, so both warnings can show at once.
    isNameWrong_ = worldName_.text().size() < shortestName;
    isTextWrong_ = worldText_.text().size() < shortestDescription;
    emit asked();
    if (isNameWrong_ || isTextWrong_) return;
    FillMyDbs();
    DBDataPanel_.close();
    myDbsTween_.open();
}

/// What has been put right isn't called wrong until the next press.
void DBSystemControl::liftWarnings() {
    if (isOwner(ownerIn(ownerName_.text()))) isOwnerWrong_ = false;
    if (shareable(worldName_.text()).size() >= shortestName) isNameWrong_ = false;
    if (shareable(worldText_.text()).size() >= shortestDescription) isTextWrong_ = false;
    emit asked();
}

void DBSystemControl::CancelNombreYDef() {
    DBDataPanel_.close();
    worldName_.set({});
    worldText_.set({});
}

void DBSystemControl::FillMyDbs() {
    QList<SharedWorldRow> rows;
    for (const DBData& world : myDbs) rows.append(SharedWorldRow::of(world));
    myWorlds_.set(rows);
}

void DBSystemControl::CloseMyDbs() { myDbsTween_.close(); }

/// No two worlds of his have one name, and none goes unasked.
bool DBSystemControl::askAboutNamesake(int replaced) {
    const auto isNamesake = [&](const DBData& own) {
        // The world that is to be replaced may keep its name; any other of his with the same
        // compared name is a namesake.
        return own.ID != replaced && comparedName(own.BDName) == comparedName(worldName_.text());
    };
    const auto found = std::ranges::find_if(myDbs, isNamesake);
    if (found == myDbs.end()) return false;
    namesake_ = found->ID;
    emit asked();
    // From here the other panel leads on, and `true` tells the caller to stop.
    CloseMyDbs();
    sameName_.open();
    return true;
}

void DBSystemControl::ReplaceDB(int id) {
    if (uploadingLock_.isOpen() || askAboutNamesake(id)) return;
    UpdateDB(worldName_.text(), worldText_.text(), id);
    CloseMyDbs();
}

void DBSystemControl::UpdateDB(const QString& name, const QString& description, int id) {
    QFile file(editorcontrol->customPath(Slot));
    if (!file.open(QIODevice::ReadOnly)) return editorcontrol->tell("txtBaseNotOpened", file.errorString());
    // The file is read whole before the first wait, so a later change to it doesn't reach the
    // upload.
    run(UpdateDBCo(name, description, id, file.readAll()));
}

Task DBSystemControl::UpdateDBCo(QString name, QString description, int id, QByteArray file) {
    uploadingLock_.open();
    co_await enterLeague();  // it may be another one now
    co_await findService();
    if (silence_) co_return endUpload(silence_);
    // Noted before the upload, so the account in the answer is kept for the league that was asked,
    // even if another is present by then.
    const QString league = accounts().presentLeague();
    // The claim goes along only while the player has no account number. The file is sent as
    // Base64, since JSON can't hold raw bytes; 3 bytes become 4 characters.
    const QJsonObject body{{"DBName", name},
                           {"DBDescription", description},
                           {"Owner", owner},
                           {"UserID", QString::number(myUser.UserID)},
                           {"DBID", QString::number(id)},
                           {"Claim", myUser.UserID ? QString() : accounts().claimIn(league)},
                           {"file", QString::fromLatin1(file.toBase64())}};
    const auto request =
        engine().web().post(LeagueQuery("UD").add("data", QString()).at(onlinePath),
                            QJsonDocument(body).toJson(QJsonDocument::Compact), "application/json");
    co_await followed(request);
    if (!request->succeeded()) {
        Log::error("A world can't be shared: " + request->error);
        // The service is looked for anew at the next try.
        onlinePath.clear();
        co_return endUpload("txtWorldNotSharedText");
    }

    const LeagueAnswer answer(request->body);
    constexpr std::pair<const char*, const char*> refusals[] = {{"EIN", "txtOwnerNameTaken"},
                                                                {"EI", "txtWorldRefused"},
                                                                {"UP", "txtWorldNotReplaced"},
                                                                {"GU", "txtGuessedTooOften"},
                                                                {"FU", "txtNoRoomForWorld"}};
    if (answer.is("SN")) {  // shared from another device
        // The list here lacks the world that the answer speaks of, so it is fetched again before
        // the namesake is looked for. If none is found, the answer goes on to the checks below.
        co_await GetMyDbs(myUser);
        uploadingLock_.close();
        if (askAboutNamesake(id)) co_return;
    }
    for (const auto& [code, fault] : refusals) {
        if (answer.is(code)) co_return endUpload(fault);
    }
    const auto account = answer.record<DBUserData>();
    // Success is recognised by an account with a number, not by the mere lack of a refusal.
    if (!account || !account->UserID) co_return endUpload("txtWorldNotSharedText");
    Log::write("Form upload complete!");
    // A player who shares for the first time gets his number here; keeping it lets the next entry
    // ask with it.
    myUser = *account;
    accounts().keep(league, myUser);
    // Not waited for, so the result shows at once while the list is renewed.
    run(GetMyDbs(myUser));
    endUpload({});
}

void DBSystemControl::endUpload(const QString& fault) {
    // Empty for success. It is set before the panel opens, so that the panel finds the text of
    // this upload.
    uploadFault_ = fault;
    emit asked();
    uploadingLock_.close();
    uploaded_.open();
}

void DBSystemControl::CloseUplodingLock() {
    uploaded_.close();
    // Returns before the texts are cleared, so only the owner's name has to be typed again.
    if (uploadFault_ == "txtOwnerNameTaken") return OpenGetOwnerName();
    // After any other refusal the texts stay for another try.
    if (uploadFault_.isEmpty()) CancelNombreYDef();
}

#include "moc_db_system_control.cpp"
