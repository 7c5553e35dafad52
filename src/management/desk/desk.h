#pragma once

#include "career_desk.h"
#include "club_records.h"
#include "day_phase.h"
#include "debt_question.h"
#include "engine.h"
#include "failure.h"
#include "finance_ledger.h"
#include "objective_races.h"
#include "panel.h"
#include "rider_records.h"
#include "salaries.h"
#include "save_records.h"
#include "storage_watch.h"

#include <QtQml/qqmlregistration.h>

#include <limits>
#include <optional>
#include <span>

class Ads;
class AvatarMaker1;
class CalificarJuego;
class LoadingCanvas;
class ManagerScreen;
class MegaSimulator;
class RewardedVideo;
class SQLiteControl;
enum class StaffKind;
struct BikeItem;
struct FinanzasItem;
struct FleetItem;
struct FullRaceItem;
struct MechanicItem;
struct PhysioItem;
struct TrainerItem;

/// A page of the management scene, for the view: its file and its controller. One without a file is a panel
/// over the page that was shown before.
struct ManagerPageEntry {
    Q_GADGET
    QML_VALUE_TYPE(managerPageEntry)
    Q_PROPERTY(QString file MEMBER file)
    Q_PROPERTY(QObject* screen MEMBER screen)
public:
    QString file;
    QObject* screen = nullptr;
    QList<int> windows;
};

/// What the program puts on the home page from a room that the management doesn't know: a button in its bar,
/// and the panel that it opens. Files as seen from `src/`.
struct HomeGuest {
    Q_GADGET
    QML_VALUE_TYPE(homeGuest)
    Q_PROPERTY(QString button MEMBER button)
    Q_PROPERTY(QString panel MEMBER panel)
    Q_PROPERTY(QObject* screen MEMBER screen)
public:
    QString button;
    QString panel;
    QObject* screen = nullptr;
};

/// What the screens of a management scene share: the club in play, the clock, the lists that several of them
/// show, the windows and the way between them, and the locks that swallow a press too soon.
///
/// Each screen is a `ManagerScreen` of its own; `screen<SquadScreen>()` finds it. Rules stand in `src/data`
/// and `src/career`, where they run without a screen.
///
/// There are two ways to lead a club, each with a scene of its own on this desk: `Manager` and
/// `ManagerControl`. Screens that both have ask for nothing but the desk.
class Desk : public Component, public CareerDesk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the scene's own")
    Q_PROPERTY(int currentWindow MEMBER currentWindow NOTIFY windowChanged)
    Q_PROPERTY(int currentPage MEMBER currentPage_ NOTIFY windowChanged)
    Q_PROPERTY(int pageWindow MEMBER pageWindow_ NOTIFY windowChanged)
    Q_PROPERTY(bool isPageNew MEMBER isPageNew_ NOTIFY windowChanged)
    Q_PROPERTY(QList<ManagerPageEntry> pages READ pages CONSTANT)
    Q_PROPERTY(QString panels READ panels CONSTANT)
    Q_PROPERTY(HomeGuest guest MEMBER guest CONSTANT)
    Q_PROPERTY(bool stepsLocked READ stepsLocked NOTIFY lockChanged)
    Q_PROPERTY(int day READ dayOfSeason NOTIFY dayChanged)
    Q_PROPERTY(int lastDay READ lastDay CONSTANT)
    Q_PROPERTY(int mostRiders READ mostRiders CONSTANT)
    Q_PROPERTY(int season READ season NOTIFY dayChanged)
    Q_PROPERTY(bool isSeasonOver READ isSeasonOver NOTIFY dayChanged)
    Q_PROPERTY(int tokens MEMBER currentTokens NOTIFY financesChanged)
    Q_PROPERTY(QString money READ money NOTIFY financesChanged)
    Q_PROPERTY(QString moneyToday READ moneyToday NOTIFY financesChanged)
    Q_PROPERTY(bool losesToday READ losesToday NOTIFY financesChanged)
    Q_PROPERTY(bool hasFreeKitPlace MEMBER hasFreeKitPlace NOTIFY financesChanged)
    Q_PROPERTY(int daysOfMoney READ daysOfMoney NOTIFY financesChanged)
    Q_PROPERTY(bool isInDebt READ isInDebt NOTIFY financesChanged)
    Q_PROPERTY(QString debtText READ debtText CONSTANT)
    Q_PROPERTY(DebtQuestion* debtQuestion READ debtQuestion CONSTANT)
    Q_PROPERTY(QString clubName READ clubName NOTIFY clubChanged)
    Q_PROPERTY(QString clubShortName READ clubShortName NOTIFY clubChanged)
    Q_PROPERTY(QString clubColor READ clubColor NOTIFY clubChanged)
    Q_PROPERTY(QString clubSecond READ clubSecond NOTIFY clubChanged)
    Q_PROPERTY(int clubJersey READ clubJersey NOTIFY clubChanged)
    Q_PROPERTY(Panel* dataTween READ dataPanel CONSTANT)
    Q_PROPERTY(RewardedVideo* video MEMBER video CONSTANT)
    Q_PROPERTY(MegaSimulator* megaSIM MEMBER megaSIM CONSTANT)
    Q_PROPERTY(Panel* failureNotice READ failurePanel CONSTANT)
    Q_PROPERTY(QString failureText MEMBER failureText_ NOTIFY failed)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas CONSTANT)
    Q_PROPERTY(CalificarJuego* ratePrompt MEMBER ratePrompt CONSTANT)
    Q_PROPERTY(QStringList squadFaces READ GenerateTeamAvatar NOTIFY squadsChanged)
public:
    // Services

    SQLiteControl* sqLite = nullptr;
    Salaries salaries;
    Ads* uAds = nullptr;
    RewardedVideo* video = nullptr;
    MegaSimulator* megaSIM = nullptr;
    LoadingCanvas* loadingCanvas = nullptr;
    CalificarJuego* ratePrompt = nullptr;  ///< there is one after a road race
    std::unique_ptr<AvatarMaker1> avatar;
    const QString& db() const;  ///< the career's database

    // The player and the date

    UserTeam UserData;
    int sex = 0;                  ///< 0 a men's career, 1 a women's
    std::array<int, 3> day = {};  ///< day of the season 1 to 72, phase 0 to 6, season
    int currentBlock = 0;         ///< the five days that form and tiredness are kept for, 0 to 13

    // What several screens show. Whoever changes the stored data reads it again.

    QList<RiderItem> squadList;
    QList<RiderItem> subSquadList;  ///< the youth squad
    QList<RiderItem> nextSeasonSquadList;
    QList<RiderItem> otherSquadList;
    RiderItem selectedRider;  ///< whose card is open, or was last
    ObjectiveRaces objectiveRaces;
    TeamItem clubItem;
    QList<FullRaceItem> races;
    QList<TrainerItem> trainerList;
    QList<MechanicItem> mechanicList;
    QList<PhysioItem> physioList;
    QList<BikeItem> myBikes;
    QList<FleetItem> fleets;
    QList<FinanzasItem> financesList;  ///< account n at place n − 1
    int currentTokens = 0;             ///< as last shown
    bool hasFreeKitPlace = false;      ///< which a sponsor would pay for
    bool squadFull = true;
    bool subSquadFull = true;
    bool nextSquadFull = true;

    // The race that comes next; 0 for none

    int nextRace = 0;
    int nextStage = 0;
    int nextStageType = 0;  ///< 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat, 5 time trial

    // Start

    Desk();
    ~Desk() override;
    void wake() override;
    void frame() override;

    /// Adds a screen with its page, a file as seen from `management/`, and the windows that it shows: numbers
    /// of this scene, in the screen's own order. Without a page they are panels over the page that was shown
    /// before.
    template <class T>
    T& add(const QString& page, const QList<int>& windows) {
        T* made = engine().create<T>([this](T& screen) { screen.manager = this; });
        screens_.append(made);
        pages_.append({page, made, windows});
        return *made;
    }
    template <class T>
    T& screen() const {
        for (Component* screen : screens_) {
            if (auto* found = dynamic_cast<T*>(screen)) return *found;
        }
        throw Failure(QString("There is no ") + T::staticMetaObject.className());
    }
    /// The screen that has this operation, such as "OpenSquad". Throws if none has it.
    Q_INVOKABLE QObject* screenWith(const QString& operation) const;
    /// For what only one of the two ways to lead a club has.
    Q_INVOKABLE bool has(const QString& operation) const { return findScreenWith(operation) != nullptr; }

    HomeGuest guest;

    // Windows

    struct Window {
        int id;
        int back;  ///< the window that it belongs to
    };
    virtual std::span<const Window> windows() const = 0;

    int currentWindow = 0;
    int from = 0;       ///< the window before the last change
    int tokenFrom = 0;  ///< where the token panel leads back to
    Q_INVOKABLE void ChangeWindow(int to);
    Q_INVOKABLE void Back();
    /// 0 is the home page. Throws if there is no such window.
    int windowBehind(int window) const;
    /// Where the back button leads from a window: within its page to the window behind it, else to the page
    /// from which the player came.
    int wayBack(int window) const;
    void comeFromHome() { trail_ = {0}; }  ///< once the game has led to a page by itself
    const QList<int>& windowsOf(const ManagerScreen& screen) const;
    QObject* screenInPlay() const { return pages_.value(currentPage_).screen; }  ///< whose page is shown
    bool shows(const ManagerScreen& screen) const;

    // Locks

    /// Nothing can be pressed for a moment, by the `TapRule`.
    void SuperLock() { emit superLocked(); }
    void SafeLockButtons();  ///< no next race, day or season for 1.5 s
    void ReleaseButtons();
    void SafeSimButton() override;  ///< the simulator's result stays for 1 s
    void ReleaseSimButton();

    // The clock

    void readDay();

    // Money

    /// Shows tokens, balance and what today brings; reads them first if `again`.
    void LoadFinancesHome(bool again);
    bool hasTokens(int number) const { return currentTokens >= number; }
    FinanzasItem account(Account which) const;  ///< as last read, like the balance
    int balance() const;
    bool isInDebt() const { return balance() < 0; }
    /// For how many more days the money lasts if all of them go like today, and the shop sells as before; −1
    /// if that is no worry yet.
    int daysOfMoney() const;
    /// Whether a cost takes the balance below 0.
    Q_INVOKABLE bool leadsIntoDebt(int cost) const;
    /// How much of its debts the club couldn't pay back on the same day, not even with all its tokens, once
    /// it has paid this.
    qint64 unpaidAfter(const Price& price) const;
    /// The same as text; empty if there is nothing.
    Q_INVOKABLE QString missingFor(int cost) const;

    using Deal = std::function<void(Connection&)>;  ///< stores what the club gets, or throws
    /// Opens the transaction of a deal, where it isn't simply one of the career's database.
    using DealPlace = std::function<void(const Deal&)>;
    /// Takes the price and makes the deal: both or neither. Then `next` shows it; a failure is told. All that
    /// the player pays passes here, and nothing else takes money or tokens from him: what leads into debt is
    /// asked first, and refused if the club couldn't get out again on the same day. Gives whether the deal is
    /// made; not yet while the player is asked.
    bool spend(const Price& price, const Deal& deal, const std::function<void()>& next = {},
               const DealPlace& place = {});
    DealPlace withCareerList() const;  ///< for deals that the list of careers shows, too
    /// Only asks, for what has to happen before the deal, such as a video.
    void agree(const Price& price, std::function<void()> next);
    virtual QString debtText() const = 0;  ///< the word for what comes of debts
    /// Stores what the coming night takes and brings, and shows it with tokens and money. After every deal
    /// that changes one of them.
    void ActualizarBarraSuperior();
    /// Reads the three squads and sets whether they are full.
    void CheckSquadLockedOperations();
    /// Reads the trainers, mechanics and physios. Throws.
    void readStaff();
    /// How many seasons `selectedRider` still rides, this one included.
    virtual int seasonsLeft() const { return std::numeric_limits<int>::max(); }
    /// The word for why he won't ride next season, if he won't.
    QString farewell() const { return seasonsLeft() == 1 ? "txtRetiresAfterSeason" : ""; }

    /// Reads `clubItem`, once it has a level if it has riders.
    void rateClub();
    /// Shows the club everywhere as it is in `clubItem`, once its name or its kit has changed.
    void showClub();

    // Races

    /// The race of a category that runs today, and its stage; zeros if there is none.
    std::array<int, 2> raceToday(int category) const;
    /// Has the other teams at the start of a race that begins today.
    void registerOtherTeams(int race);
    /// Rides a stage at once. The type is one of MegaSimulator's.
    void SimulateStage(int simulationType, int race, int stage);
    /// Rides on what was going on when the game ended: leads back to the start if the stage waits there, else
    /// it is simulated.
    void resumeStage(int race, int stage);

    /// The home page tells anew how the club stands; called after something that it shows has changed.
    virtual void refreshHome() = 0;
    void CloseAllPre() override;
    QString nextStep() const override;

    void tellFailure();             ///< says that something didn't work, why, and that nothing was changed
    void OpenDataTween() override;  ///< says that a race could not be found; its button loads the scene again

    // Faces

    /// The address of a rider's picture, in the kit of his team, for a `Portrait`.
    QString portrait(const RiderItem& rider) const;
    QString portraitOf(int riderCode) const override;
    /// Of all who ride for the club, the youths last.
    QStringList GenerateTeamAvatar() const;
    /// `code` is his key in the table of his kind.
    QString portrait(StaffKind kind, int code, int age, int country) const;

    /// The scene has been read, or whatever went wrong: the cover opens.
    virtual void SceneLoaded();

    // Leaving

    Q_INVOKABLE void ReloadManager();
    Q_INVOKABLE void SwitchGame();
    Q_INVOKABLE void QuitGame();

    QList<ManagerPageEntry> pages() const { return pages_; }
    virtual QString panels() const = 0;  ///< the file with the panels that can lie over any page
    bool stepsLocked() const { return stepsLocked_; }
    int dayOfSeason() const { return day[0]; }
    int lastDay() const;                           ///< of a season
    int mostRiders() const { return squadLimit; }  ///< in each of the club's squads
    int season() const { return day[2]; }
    bool isLastDay() const { return dayOfSeason() == lastDay(); }
    bool isSeasonOver() const { return ::isSeasonOver(day); }
    int shortestContract() const { return ::shortestContract(day); }
    /// One of the squad, on a season's last evening: his contract ends with it.
    bool leavesTonight(int riderCode) const;
    QString money() const;
    QString moneyToday() const;
    bool losesToday() const { return netToday_ < 0; }
    QString clubName() const { return clubItem.Name; }
    QString clubShortName() const { return clubItem.Abb; }
    QString clubColor() const { return clubItem.M1; }
    QString clubSecond() const { return clubItem.M2; }
    int clubJersey() const { return clubItem.Maillot; }
    Panel* dataPanel() { return &dataTween_; }
    Panel* failurePanel() { return &failureNotice_; }
    DebtQuestion* debtQuestion() { return &debtQuestion_; }

signals:
    void windowChanged();
    void failed();
    void lockChanged();
    void dayChanged();
    void financesChanged();
    void clubChanged();  ///< name, kit or level
    void squadsChanged();
    void superLocked();

protected:
    void readClub();   ///< men's or women's, and the day; the first thing that a scene reads
    void readLists();  ///< squads, club, races and staff. What can't be read stays as it is, with a line in
                       ///< the log.
    static bool loaded(const char* missing, const std::function<void()>& read);
    /// The race of a category that runs on a day, and its stage.
    static QString raceTodaySql(int day, int category);
    void ReloadGameSelection();

private:
    bool isRefused(const Price& price);  ///< and says so
    bool pay(const Price& price, const Deal& deal, const DealPlace& place);
    void DelayReloadManager();
    bool isTimeTrial(int race, int stage) const;
    void closeFailureNotice() { failureNotice_.close(); }

    int pageOf(int window) const;
    QList<int>::const_iterator visitTo(int page) const;       ///< its place on the trail
    QObject* findScreenWith(const QString& operation) const;  ///< null if none has it

    QList<ManagerPageEntry> pages_;
    int currentPage_ = 0;
    int pageWindow_ = 0;      // the one of the page in play, also below money and tokens
    bool isPageNew_ = false;  // and not where the player has come back to
    QList<int> trail_;        // the windows on the way here from the home page, each of another page
    QList<Component*> screens_;
    bool stepsLocked_ = false;
    bool areFirstRiders_ = false;  // of a club that had none
    int netToday_ = 0;
    int shopTakings_ = 0;  // of the latest day
    Panel dataTween_{*this};
    Panel failureNotice_{*this};
    QString failureText_ = "txtFailed";
    std::optional<StorageWatch> storage_{std::in_place};  // since this frame began
    DebtQuestion debtQuestion_{*this};
};
