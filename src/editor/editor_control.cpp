/*
 * Leads one working copy of a game world from its making to its end. Opening a world passes a
 * copying step through open to prepare, which runs it on another thread and then shows the teams.
 * Meanwhile noteChange and keepForm record in the preferences what isn't saved, so that
 * continueUnfinished can take it up later; SaveExit copies it to its place and dropCopy ends it.
 * The preference unsavedWorld holds the world's code, negative for a new world, and 0 if nothing
 * waits. While isBusy_ is set, opening, saving, going back and keeping forms do nothing.
 */
#include "editor_control.h"

#include "database_copy.h"
#include "hand_over.h"
#include "interface_language.h"
#include "league_setup.h"
#include "loading_canvas.h"
#include "open_form.h"
#include "preferences.h"
#include "side_work.h"
#include "sqlite_control.h"
#include "storage_watch.h"

#include <QJsonDocument>

namespace {

/// The preference beside `unsavedWorld` that holds the form that is open in it.
constexpr auto unsavedForm = "UnsavedForm";
constexpr double keepingTime = 0.5;  // seconds: a phone may end the game without a word

}  // namespace

void EditorControl::wake() {
    sqLite = engine().find<SQLiteControl>(SQLiteControl::objectName);
    if (!sqLite) throw Failure("There is no database component");
    sharing = engine().create<DBSystemControl>([this](DBSystemControl& made) { made.editorcontrol = this; });
    InterfaceLanguage::shared().speakOf(false);
    readCatalogue();
    // Read only after the catalogue, since sorting out may have turned the sign of the code or
    // removed it.
    if (const int unsaved = engine().preferences().integer(unsavedWorld)) ask(unfinished_, unsaved);
}

void EditorControl::start() {
    if (auto* canvas = engine().find<LoadingCanvas>(LoadingCanvas::objectName)) canvas->panel()->close();
    every(keepingTime, keepingTime, &EditorControl::keepForm);
}

// Catches what was typed since the last tick of the timer.
void EditorControl::disabled() { keepForm(); }

void EditorControl::readCatalogue() {
    const StorageWatch storage;
    const QList<DBDataItem> read = sqLite->GetDBBasicData();
    // An empty result counts as a failed read, and the list from the last good one stays in use.
    if (read.isEmpty()) return tell(storage.text("txtFailed"), "The list of worlds can't be read");
    dbData = read;
    Preferences& preferences = engine().preferences();
    // Comes before the rows are built, because they are given the preference that this may change.
    sortOutUnsaved(preferences.integer(unsavedWorld));
    QList<BaseRow> rows = baseRows(dbData, sqLite->saveFolder, preferences.integer(unsavedWorld));
    rows.removeIf([](const BaseRow& row) { return row.code < firstCustomBase; });
    worlds_.set(rows);
}

/// What isn't saved of a world that is gone has no right to the place: if its file was lost, it is a new
/// world. Earlier versions kept it also when the player deleted the world: it goes with it.
void EditorControl::sortOutUnsaved(int unsaved) {
    const QString copy = sqLite->saveFolder + "/CustomTemp.DB";
    if (unsaved == 0 || !isDatabaseThere(copy)) return;
    const auto becomesOwn = [&] { return sqLite->SetOwnerUserData("URI=file:" + copy, playerOwner); };
    // Changes to world 12 whose file is gone become a new world for the same place: the copy is
    // given to the player, then 12 turns into -12. If the owner can't be written, the code stays
    // positive and the next reading tries again.
    if (unsaved > 0) {
        // In this order: a full device must not make it look like an earlier version's.
        if (!isTaken(unsaved) && becomesOwn()) engine().preferences().set(unsavedWorld, -unsaved);
    } else if (sqLite->GetOwnerUserData("URI=file:" + copy) == otherOwner) {
        // They also took a world for gone whose list they couldn't read.
        isTaken(-unsaved) ? void(becomesOwn()) : dropCopy();
    }
}

/// The file tells, also while the list can't be read.
bool EditorControl::isTaken(int slot) const { return isDatabaseThere(customPath(slot)); }

QString EditorControl::customPath(int slot) const {
    return QString("%1/Custom%2.DB").arg(sqLite->saveFolder).arg(slot);
}

const QString& EditorControl::db() const { return sqLite->paths[0]; }

// Windows

void EditorControl::ActivateTitle(int window) {
    if (window == WorldsWindow) readCatalogue();  // whether changes wait
    currentWindow = window;
    // Relies on the order of the enum: the windows from teams to face lie inside a world. Outside
    // them the language goes back to the men's forms, whatever world was open last.
    const bool isInWorld = window >= TeamsWindow && window <= FaceWindow;
    InterfaceLanguage::shared().speakOf(isInWorld && isWomens());
    emit windowChanged();
}

void EditorControl::Back() {
    if (isBusy_) return;
    switch (currentWindow) {
        case WorldsWindow:
            if (auto* user = engine().find<TempUserData>(TempUserData::objectName)) user->destroy();
            return engine().loadScene(careersScene);
        case KindWindow:
            return ActivateTitle(WorldsWindow);
        case TeamsWindow:
            return leaveWorld([this] {
                // The copy goes first, because showing the worlds reads again which of them has
                // unsaved changes. isNew_ survives dropCopy and still tells which window to return
                // to.
                dropCopy();
                ActivateTitle(isNew_ ? KindWindow : WorldsWindow);
            });
        case SquadWindow:
            return teams_.showAll();
        case RiderWindow:
            return rider_.DiscardRider();
        case TeamWindow:
            return teams_.BtnDiscardEditTeam();
        case KitWindow:
            return teams_.discardKit();
        case FaceWindow:
            return face_.DiscardRiderFace();
        case SharedWindow:
            return ActivateTitle(KindWindow);
    }
}

// An action that needs consent waits in go_ until agree runs it. There is room for one, so a later
// question replaces the action of an earlier one.
void EditorControl::leave(bool losesChanges, std::function<void()> go, int world) {
    if (!losesChanges) return go();
    go_ = std::move(go);
    ask(leaving_, world);
}

void EditorControl::leaveWorld(std::function<void()> go) {
    // Asks the preference and not isChanged_, since a half-filled form also sets it while the
    // world itself is unchanged.
    const int unsaved = engine().preferences().integer(unsavedWorld);
    leave(unsaved != 0, std::move(go), unsaved);
}

void EditorControl::leaveOut(int slot, std::function<void()> go) {
    if (!worldAt(slot).hasUnsaved) return go();
    go_ = std::move(go);
    ask(leavingOut_, slot);
}

void EditorControl::replace(std::function<void()> go) {
    if (!isTaken(currentSlot)) return go();
    go_ = std::move(go);
    ask(replacing_, currentSlot);
}

void EditorControl::agree() {
    for (Panel* question : {&leaving_, &leavingOut_, &replacing_}) question->close();
    // go_ is emptied before the call, so a second press does nothing and the action may itself ask
    // a new question.
    if (const auto go = std::exchange(go_, {})) go();
}

void EditorControl::tell(const QString& text, const QString& reason) {
    Log::error(reason);
    failureText_ = text;
    emit failed();
    failure_.open();
}

// Beginning and opening

void EditorControl::SelectDBType(int slot) {
    if (worldAt(slot).hasUnsaved && !isCopyLost_) return continueUnfinished();
    currentSlot = slot;
    Log::write("currentSlot: " + QString::number(slot));
    ActivateTitle(KindWindow);
}

void EditorControl::EditMenNew() { create(0); }

void EditorControl::EditWomenNew() { create(1); }

void EditorControl::create(int sexOfTemplate) {
    open(true, [this, sexOfTemplate] {
        // Thrown on the other thread, caught there and reported by prepare.
        if (!sqLite->CreateCustomTemp(sexOfTemplate)) throw Failure("The original world can't be copied");
        settleRoles(db(), sqLite->packageFolder);
    });
}

void EditorControl::EditExistingDB(int slot) {
    if (engine().preferences().integer(unsavedWorld) == slot && !isCopyLost_) return continueUnfinished();
    // The list can name a world whose file is gone. It is then marked as unavailable, and the list
    // is read again before the player is told.
    if (!isDatabaseThere(customPath(slot))) {
        sqLite->EjecutarNonQuery(sqLite->mainDBPath,
                                 "Update DBData set Available = 0 where Code = " + QString::number(slot));
        readCatalogue();
        return tell("txtBaseNotOpened",
                    "No se ha encontrado la base especificada. Borrando linea de main...");
    }
    currentSlot = slot;
    open(false, [this, slot] {
        sqLite->CreateCustomTemp(slot, 0);
        settleRoles(db(), sqLite->packageFolder);
    });
}

/// There is one working copy, so the last one must be done with.
void EditorControl::open(bool isNew, std::function<void()> makeCopy) {
    if (isBusy_) return;
    // The step is captured by value, as it may run long after this function has returned, when the
    // player agrees.
    leaveWorld([this, isNew, makeCopy] {
        dropCopy();
        isNew_ = isNew;
        run(prepare(makeCopy));
    });
}

void EditorControl::continueUnfinished() {
    unfinished_.close();
    const int slot = engine().preferences().integer(unsavedWorld);
    if (isBusy_ || !slot) return;
    // The sign is split off: -12 means place 12 and a new world, 12 means changes to the world
    // that is there.
    currentSlot = std::abs(slot);
    isChanged_ = true;
    isNew_ = slot < 0;
    run(prepare([this] { sqLite->openTemporal(); }));
}

void EditorControl::keepForm() {
    if (isBusy_ || currentWindow < TeamsWindow || currentWindow > FaceWindow) return;
    Preferences& preferences = engine().preferences();
    QJsonObject form = writtenForm(*this);
    // With no form open the kept one is out of date. The mark on the world goes too, unless the
    // world itself has changes.
    if (form.isEmpty()) {
        preferences.remove(unsavedForm);
        if (!isChanged_) preferences.remove(unsavedWorld);
        return;
    }
    // An open form marks the world as unsaved even if nothing in it was changed, so this flag
    // keeps the difference for the next start.
    form["isWorldChanged"] = isChanged_;
    preferences.set(unsavedForm, QString::fromUtf8(QJsonDocument(form).toJson(QJsonDocument::Compact)));
    preferences.set(unsavedWorld, isNew_ ? -currentSlot : currentSlot);
}

void EditorControl::openKeptForm() {
    const QString text = engine().preferences().text(unsavedForm);
    if (text.isEmpty()) return;
    const QJsonObject form = QJsonDocument::fromJson(text.toUtf8()).object();
    // Replaces the true that continueUnfinished set. A form without the flag counts as one in a
    // changed world.
    isChanged_ = form["isWorldChanged"].toBool(true);
    reopenForm(*this, form);
}

/// Checking a world takes a moment, so it is done beside the game.
Task EditorControl::prepare(std::function<void()> makeCopy) {
    isBusy_ = true;
    popUpLock_.open();
    QString trouble;
    // The thread uses this coroutine's variables by reference. They stay alive because the
    // coroutine waits for its end and fetches the result before going on.
    auto making = std::async(std::launch::async, [&] {
        const StorageWatch storage;
        auto failure = failureOf(makeCopy);
        trouble = storage.text("txtBaseNotOpened");
        return failure;
    });
    co_await outside([&] { return hasEnded(making); });
    auto failure = making.get();
    if (!failure) {
        failure = failureOf([this] {
            Connection world(db());
            // Runs after the thread has ended, so that the world is read only once its copy is
            // complete.
            sex = ::isWomens(world) ? 1 : 0;
            teams_.read();
        });
    }
    popUpLock_.close();
    isBusy_ = false;
    if (failure) {
        // If changes were to be continued, this remembers that their copy can't be opened.
        // Choosing the place then leads to the normal way of opening instead of trying the same
        // copy again.
        isCopyLost_ = std::exchange(isChanged_, false);
        tell(trouble, "Error, No se ha generado customTemp desde : " + *failure);
        co_return;
    }
    ActivateTitle(TeamsWindow);
    // Must follow at once, without waiting in between: isBusy_ is already off, and a tick of
    // keepForm that found no open form would delete the kept one.
    openKeptForm();
}

// Saving and deleting

void EditorControl::noteChange() {
    // The preference is written at the first change only; later ones would store the same code.
    if (isChanged_) return;
    isChanged_ = true;
    engine().preferences().set(unsavedWorld, isNew_ ? -currentSlot : currentSlot);
}

void EditorControl::dropCopy() {
    isChanged_ = false;
    engine().preferences().remove(unsavedWorld);
    engine().preferences().remove(unsavedForm);
    sqLite->BorrarTemporal();
}

void EditorControl::SaveExit() {
    if (isBusy_) return;
    // Only a new world can push out another one, so only then is there something to ask.
    if (isNew_) return replace([this] { save(); });
    save();
}

void EditorControl::save() {
    if (dbData.isEmpty()) readCatalogue();
    // No message is needed here, as readCatalogue has already told of the failure.
    if (dbData.isEmpty()) return;  // it knows whose world this is
    bool isSaved = false;
    const StorageWatch storage;
    // Stays as made by default for a new world, which has no entry of its own to pass on.
    DBDataItem changed;
    for (const DBDataItem& world : dbData) {
        if (!isNew_ && world.Code == currentSlot) changed = world;
    }
    const auto failure = failureOf([&] { isSaved = sqLite->CopyTemptoCustom(currentSlot, changed); });
    // Both a false result and an exception end here, with the working copy and its marks
    // untouched, so saving can be tried again.
    if (!isSaved) return tell(storage.text("txtFailed"), "Error al guardar partida " + failure.value_or(""));
    isBusy_ = true;  // a second press has nothing left to save
    dropCopy();
    engine().loadScene(editorScene);
}

void EditorControl::DeleteDB(int slot) { ask(popUpDelete_, slot); }

void EditorControl::ask(Panel& question, int slot) {
    // Set before the signal, because the page then reads the name of the world from it.
    doomedSlot_ = slot;
    emit doomed();
    question.open();
}

BaseRow EditorControl::worldAt(int slot) const {
    // A code that isn't in the list gives a default row, so callers needn't check for it.
    for (const BaseRow& world : worlds_.list()) {
        if (world.code == slot) return world;
    }
    return {};
}

QString EditorControl::doomedWorld() const {
    if (doomedSlot_ == 0) return {};
    // For -12 this is the general word for a new world, as it has no title in the list yet; for 12
    // it is the title of that world.
    return doomedSlot_ < 0 ? InterfaceLanguage::shared().word("txtNewWorld") : worldAt(doomedSlot_).title();
}

void EditorControl::CancelDelete() { popUpDelete_.close(); }

// Deleting world 12 also drops unsaved changes marked 12, but not a new world marked -12, which
// only waits for the place. A failure is told last, when the list is up to date again.
void EditorControl::ConfirmarBorradoCustom() {
    popUpDelete_.close();
    bool isDeleted = false;
    const auto failure = failureOf([&] { isDeleted = sqLite->ConfirmarBorradoCustom(doomedSlot_); });
    // Else it would come back as a new world, also somebody else's as the player's own.
    if (isDeleted && engine().preferences().integer(unsavedWorld) == doomedSlot_) dropCopy();
    readCatalogue();
    if (isDeleted && sharing->Slot == doomedSlot_) sharing->CancelNombreYDef();
    if (!isDeleted) {
        tell("txtFailed",
             QString("No se a confirmado el borrado de %1 ").arg(doomedSlot_) + failure.value_or(""));
    }
}

#include "moc_editor_control.cpp"
