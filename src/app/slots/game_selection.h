/*
 * Offers the view of the career choice its models, panels and texts as properties, and takes the
 * player's actions through invokable methods. gameData and dbData are the raw records; games_ and
 * bases_ hold rows of the kinds that slotRows and baseRows make from such records. Where a
 * constant property is a pointer, the object behind it may still change, but a constant plain
 * value such as careersFound is not announced again and has to be right before the view reads it.
 * The window, the failure and the doomed names have signals instead, which must follow the change
 * of their fields.
 */
#pragma once

#include "catalogue_repair.h"
#include "new_game.h"
#include "panel.h"
#include "rows.h"
#include "slot_rows.h"
#include "team_choice.h"

#include <QtQml/qqmlregistration.h>

class CustomTeam;
class LoadingCanvas;

/// The choice of a career: continues one, deletes one, or begins a new one.
class GameSelection : public Component, public CareerMaker {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(int currentWindow READ window NOTIFY windowChanged)
    Q_PROPERTY(QAbstractListModel* games READ games CONSTANT)
    Q_PROPERTY(bool hasCareers READ hasCareers CONSTANT)
    Q_PROPERTY(QAbstractListModel* bases READ bases CONSTANT)
    Q_PROPERTY(TeamChoice* teams READ teams CONSTANT)
    Q_PROPERTY(NameField* managerName READ managerName CONSTANT)
    Q_PROPERTY(NameField* managerSurname READ managerSurname CONSTANT)
    Q_PROPERTY(CustomTeam* customTeam MEMBER customTeam CONSTANT)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas CONSTANT)
    Q_PROPERTY(QObject* settings MEMBER settings CONSTANT)
    Q_PROPERTY(QObject* invitation MEMBER invitation CONSTANT)
    Q_PROPERTY(Panel* popUpDelete READ deletePanel CONSTANT)
    Q_PROPERTY(Panel* lockInfo READ lockPanel CONSTANT)
    Q_PROPERTY(Panel* failure READ failurePanel CONSTANT)
    Q_PROPERTY(QString failureText READ failureText NOTIFY failed)
    Q_PROPERTY(bool isListWrong MEMBER isListWrong_ NOTIFY failed)
    Q_PROPERTY(Panel* listRepaired READ repairPanel CONSTANT)
    Q_PROPERTY(int careersFound READ careersFound CONSTANT)
    Q_PROPERTY(QString oldList READ oldList CONSTANT)
    Q_PROPERTY(bool isListNewer READ isListNewer CONSTANT)
    Q_PROPERTY(QString doomedTeam READ doomedTeam NOTIFY doomed)
    Q_PROPERTY(Panel* unsaved READ unsavedPanel CONSTANT)
    Q_PROPERTY(QString baseName READ baseName NOTIFY doomed)
public:
    // The view sees the window as a plain int, counted from SlotsWindow = 0 to FrontEndWindow = 9,
    // so a new entry in the middle shifts the numbers after it.
    enum Window {
        SlotsWindow,
        NewGameWindow,
        BaseWindow,
        TeamWindow,
        ManagerWindow,
        NewTeamWindow,
        NewKitWindow,
        NewRiderWindow,
        SettingsWindow,
        FrontEndWindow,
    };
    Q_ENUM(Window)
    enum GameType { ExistingTeam = 1, FoundedTeam };
    Q_ENUM(GameType)
    enum Lead { FromDesk = 1, FromHub };  ///< a FrontEnd
    Q_ENUM(Lead)

    QList<GameDataItem> gameData;
    QList<DBDataItem> dbData;
    // A plain field: writing to it tells the view nothing, so windowChanged has to be emitted as
    // well.
    int currentWindow = SlotsWindow;
    int Codigo = 0;  ///< the slot to delete
    CustomTeam* customTeam = nullptr;
    LoadingCanvas* loadingCanvas = nullptr;
    QObject* settings = nullptr;    ///< an Ajustes
    QObject* invitation = nullptr;  ///< a Share
    // A panel gets a reference to an object that is still being built, so its constructor must not
    // touch members declared further down.
    Panel popUpDelete{*this};
    Panel lockInfoPanel{*this};

    void wake() override;
    void start() override;

    // Windows

    void openWindow(int window) override;
    Q_INVOKABLE void Back();
    Q_INVOKABLE void Ajustes();
    Q_INVOKABLE void OpenLockInfoPanel();
    Q_INVOKABLE void CloseLockInfoPanel();
    Q_INVOKABLE void EditDatabase();

    // Careers

    Q_INVOKABLE void StartMyGameDelay(int slot);
    Q_INVOKABLE void OpenDeleteConfirmation(int slot);
    Q_INVOKABLE void CloseDeleteConfirmation();
    Q_INVOKABLE void ConfirmarBorrarPartida();
    /// Begins like a new start of the game, which puts the list of careers right if it can by now.
    Q_INVOKABLE void TryAgain();

    // The way to a new career

    Q_INVOKABLE void NewGame(int slot);
    Q_INVOKABLE void SelectBD(int game);    ///< a GameType
    Q_INVOKABLE void LeadFrom(int chosen);  ///< a Lead, for the whole career
    Q_INVOKABLE void DBSelected(int selectedDB);
    Q_INVOKABLE void enterBase();  ///< the chosen one, as it was saved
    Q_INVOKABLE void ManagerName();
    Q_INVOKABLE void StartSelectedGame();
    void makeCareer(CareerSteps steps) override;

    int window() const { return currentWindow; }
    // The getters that return pointers hand out addresses of members: the caller must not delete
    // them, nor keep them longer than this object lives.
    QAbstractListModel* games() { return &games_; }
    bool hasCareers() const;
    QAbstractListModel* bases() { return &bases_; }
    TeamChoice* teams() { return &teams_; }
    NameField* managerName() { return &managerName_; }
    NameField* managerSurname() { return &managerSurname_; }
    Panel* deletePanel() { return &popUpDelete; }
    Panel* lockPanel() { return &lockInfoPanel; }
    Panel* unsavedPanel() { return &unsavedPanel_; }
    // Shares the signal doomed with doomedTeam, so a newly chosen base needs that signal too, or
    // the view keeps the old name.
    QString baseName() const { return chosenBase().title(); }
    Panel* failurePanel() { return &failurePanel_; }
    const QString& failureText() const { return failureText_; }
    Panel* repairPanel() { return &repairPanel_; }
    int careersFound() const { return repair_.found; }
    // Takes what follows the last slash: "a/b/old.db" gives "old.db", and an empty path gives an
    // empty text.
    QString oldList() const { return repair_.oldCatalogue.section('/', -1); }  ///< the file, if it is kept
    bool isListNewer() const { return repair_.isFromNewerGame; }
    QString doomedTeam() const;

signals:
    void windowChanged();
    void failed();
    void doomed();

private:
    void readCatalogue();
    BaseRow chosenBase() const;
    // The question is a plain function pointer, so a lambda can be passed only if it captures
    // nothing.
    bool isSo(int slot, bool (*question)(Connection& career)) const;
    bool isLedFromHub(int slot) const;
    void DelayStart();
    // Takes the steps by value, because a task may go on after the caller has returned, when a
    // reference to the caller's object would be dead.
    Task makeAndPlay(CareerSteps steps);
    Task openCareer();
    struct Trouble {
        QString text;  // for the player: its key
        QString reason;
    };
    std::optional<Trouble> troubleOf(const std::function<void()>& work) const;
    void play(const QString& db);
    void stayHere(const QString& text, const QString& reason, bool isListWrong = false);

    Rows<SlotRow> games_;
    Rows<BaseRow> bases_;
    Guarded<TeamChoice> teams_{*this};
    Guarded<NameField> managerName_{firstNameRule, newTeamData.managerName};
    Guarded<NameField> managerSurname_{surnameRule, newTeamData.managerSurname};
    Panel unsavedPanel_{*this};
    Panel failurePanel_{*this};
    // Set this and isListWrong_ before failed is emitted, because the one signal makes the view
    // read both.
    QString failureText_;
    bool isListWrong_ = false;  // a new start may help
    Panel repairPanel_{*this};
    CatalogueRepair repair_;
    bool isLeaving_ = false;  // a career is on its way: nothing else may start
};
