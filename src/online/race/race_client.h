#pragma once

#include "followed_race.h"
#include "league_query.h"
#include "live_race.h"
#include "online_feed.h"
#include "online_race_rows.h"
#include "online_result.h"
#include "order_rules.h"
#include "panel.h"
#include "profile_graph.h"
#include "race_link.h"
#include "sent_orders.h"

class LoadingCanvas;
class OnlineToken;
class SQLiteControl;

/// An online race on the player's screen. It connects to the race's host, shows what the host tells of the
/// race, and sends the player's orders there.
class RaceClient : public Component, public RaceListener {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of an online race")
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas_ CONSTANT)
    Q_PROPERTY(LiveStage race MEMBER stage_ NOTIFY changed)
    Q_PROPERTY(ProfileGraph* graph READ graph CONSTANT)
    Q_PROPERTY(int raceStatus MEMBER raceStatus NOTIFY changed)
    Q_PROPERTY(int timeLeft MEMBER timeLeft NOTIFY changed)
    Q_PROPERTY(bool isLost MEMBER isLost_ NOTIFY changed)
    Q_PROPERTY(bool isRiding MEMBER PlayerReady NOTIFY changed)
    Q_PROPERTY(bool isTrial READ isTrial NOTIFY changed)
    Q_PROPERTY(int playerCount READ playerCount NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* players READ playerRows CONSTANT)
    Q_PROPERTY(int speedData MEMBER speedData NOTIFY redrawn)
    Q_PROPERTY(int attacksLeft READ attacksLeft NOTIFY redrawn)
    Q_PROPERTY(bool areAllIn READ areAllIn NOTIFY redrawn)
    Q_PROPERTY(QAbstractListModel* groups READ groupRows CONSTANT)
    Q_PROPERTY(int groupCount READ groupCount NOTIFY redrawn)
    Q_PROPERTY(QList<RoadGroupMark> marks MEMBER marks_ NOTIFY redrawn)
    Q_PROPERTY(QAbstractListModel* messages READ messageRows CONSTANT)
    Q_PROPERTY(OnlineNews headline MEMBER headline_ NOTIFY headlineChanged)
    Q_PROPERTY(bool hasHeadline MEMBER hasHeadline_ NOTIFY headlineChanged)
    // The player's riders
    Q_PROPERTY(QAbstractListModel* riders READ riderRows CONSTANT)
    Q_PROPERTY(OwnRoadRider rider MEMBER rider_ NOTIFY redrawn)
    Q_PROPERTY(RoadGroupFacts group READ chosenGroup NOTIFY redrawn)
    Q_PROPERTY(bool ordersShown MEMBER ordersShown_ NOTIFY redrawn)
    Q_PROPERTY(QAbstractListModel* offers READ offerRows CONSTANT)
    Q_PROPERTY(QList<int> freshFrom READ freshFrom CONSTANT)
    Q_PROPERTY(bool isEffortSent READ isEffortSent NOTIFY redrawn)
    Q_PROPERTY(bool isLimitSent READ isLimitSent NOTIFY redrawn)
    // Panels
    Q_PROPERTY(int side MEMBER side_ NOTIFY sideChanged)
    Q_PROPERTY(int order READ shownOrder NOTIFY sideChanged)
    Q_PROPERTY(int shownGroup MEMBER shownGroup_ NOTIFY sideChanged)
    Q_PROPERTY(QAbstractListModel* listed READ listRows CONSTANT)
    Q_PROPERTY(OnlineStats stats MEMBER stats_ NOTIFY redrawn)
    Q_PROPERTY(Panel* infoPanel READ info CONSTANT)
    Q_PROPERTY(Panel* exitPanel READ exit CONSTANT)
    Q_PROPERTY(Panel* kickPanel READ kick CONSTANT)
    Q_PROPERTY(int kickReason MEMBER kickReason_ NOTIFY changed)
    Q_PROPERTY(Panel* resultPanel READ resultPanel CONSTANT)
    Q_PROPERTY(OnlineResult* result READ result CONSTANT)
public:
    /// The panel at the left: there is room for one. The first ones are those of the other races.
    enum Side {
        NoSide = LiveRace::NoSide,
        Standings = LiveRace::Standings,
        Stats = LiveRace::Stats,
        Group = LiveRace::Group,
        Players,
        Feed
    };
    Q_ENUM(Side)

    OnlineToken* token = nullptr;
    SQLiteControl* sqLite = nullptr;
    QString mainPath;  ///< of the league's service
    /// The connection. Whoever has set one before the start lends it; else the race makes its own.
    Player* myPlayer = nullptr;

    // As the host says
    int raceStatus = PublishedRace::waiting;
    int timeLeft = 0;   ///< s
    int speedData = 0;  ///< seconds of the race in each second

    void wake() override;
    void start() override;

    Q_INVOKABLE void PopUpExitPanel() { exitPanel_.open(); }
    Q_INVOKABLE void ClosePopUpExitPanel() { exitPanel_.close(); }
    Q_INVOKABLE void ExitFromRace();
    Q_INVOKABLE void GoToPodium();

    // The chosen rider and his orders
    Q_INVOKABLE void OnRiderSelected(int index);  ///< from 1, in the order of the riders' codes
    Q_INVOKABLE void SelectRider(
        int riderCode);  ///< again, opens or closes his orders, or his abilities in a time trial
    Q_INVOKABLE void CloseOrders();
    Q_INVOKABLE void TryAttack();
    Q_INVOKABLE void TryAnswer();
    Q_INVOKABLE void TryFastAnswer(int riderCode);  ///< of any of the player's riders
    Q_INVOKABLE void TryAb();
    Q_INVOKABLE void PullButtonControl();
    void ChangePullEffortButton(int asked);  ///< percent
    void ChangeMaxEffortButton(int asked);
    /// The same by the steps of the buttons: 0 for 70 % to 3 for 100 %.
    Q_INVOKABLE void ChangeSliderEffort(int step) { ChangePullEffortButton(70 + 10 * step); }
    Q_INVOKABLE void ChangeMaxEffort(int step) { ChangeMaxEffortButton(70 + 10 * step); }

    // Panels
    Q_INVOKABLE void OpenCloseRiderStats();
    Q_INVOKABLE void OpenStats() { OpenCloseRiderStats(); }
    Q_INVOKABLE void ShowGroup(int number);  ///< again, closes it
    Q_INVOKABLE void OpenOnlinePlayers() { showSide(Players); }
    Q_INVOKABLE void OpenFeed() { showSide(Feed); }
    Q_INVOKABLE void OpenClasPopUp();
    Q_INVOKABLE void ShowClas(int OrderBy);  ///< a RaceOrder
    Q_INVOKABLE void CloseSide() { showSide(NoSide); }
    Q_INVOKABLE void OpenInfo() { infoPanel_.open(); }
    Q_INVOKABLE void CloseInfo() { infoPanel_.close(); }

    // The host
    void InitializeFromServer() override;
    void SpecialReceived(int RiderCode, int SpecialType) override;
    void ClasReceived(const QByteArray& Clas, const QByteArray& Players, int PointCode,
                      int MountainCode) override;
    void KickMe(int reason) override;
    void ConnectionChanged(bool isConnected) override;

    // The service
    void takePlayers(const QList<LeaguePlayer>& players);
    void takeRiders(const QList<LeagueRider>& riders);
    void takeKit(const LeagueUser& user);

    const FollowedRace& followed() const { return race_; }
    const LiveStage& stage() const { return stage_; }
    const QList<RaceItem>& stageData() const { return stageData_; }
    int chosenRider() const { return selectedRider_; }  ///< his code; 0 before the race
    /// The player's riders, in the order of their cards.
    const QList<int>& myTeamRiders() const { return myTeamRiders_; }
    /// What a team wears, by its code; nothing while nobody knows.
    const LeagueUser* kitOf(int team) const;

signals:
    void changed();
    void started();  ///< it is known who rides
    void told();     ///< the host has sent a new text
    void redrawn();  ///< and also when the player has chosen or ordered something
    void headlineChanged();
    void sideChanged();

private:
    void uncover();
    void missHost();
    void GetDataFromLobby();
    void Loop();
    void CheckPlayers();
    Task ask(LeagueQuery query, LeagueAnswer* answer);
    Task loadPlayers();
    Task loadKits();
    void dressComputerTeams();
    void LoadLobby();
    void LoadPodium();
    void leaveFor(void (RaceClient::*scene)());

    void Redraw();
    void refresh();
    void showPlayers();
    OwnRoadRider cardOf(const RaceRider& rider) const;
    void announce(const OnlineNews& news);
    void HideHeadline();
    void announceResult();

    const RaceRider* chosen() const { return race_.rider(selectedRider_); }
    /// Whether the chosen rider can be told this; logs who is told.
    bool mayOrder(OnlineCommand command, const char* log) const;
    static bool isEffort(int percent);
    bool mayChangeEffort() const;
    void sent(const SentOrders::Order& order);

    void showSide(int side);  ///< closes it if it is open
    void fillSide();
    void PopulateResult();

    ProfileGraph* graph() { return &graph_; }
    Rows<RacePlayerRow>* playerRows() { return &players_; }
    Rows<RoadGroupFacts>* groupRows() { return &groups_; }
    Rows<OnlineNews>* messageRows() { return feed_.rows(); }
    Rows<OwnRoadRider>* riderRows() { return &riders_; }
    Rows<OnlineOffer>* offerRows() { return &offers_; }
    Rows<RaceListRider>* listRows() { return &listed_; }
    Panel* info() { return &infoPanel_; }
    Panel* exit() { return &exitPanel_; }
    Panel* kick() { return &kickPanel_; }
    Panel* resultPanel() { return &resultPanel_; }
    OnlineResult* result() { return &result_; }
    int groupCount() const { return groups_.size(); }
    int playerCount() const { return static_cast<int>(race_.players().size()); }
    int attacksLeft() const { return race_.attacksLeft(); }
    /// Whether none of the player's riders is on the road any more.
    bool areAllIn() const { return PlayerReady && std::ranges::all_of(riders_.list(), &OwnRoadRider::isIn); }
    bool isTrial() const { return race_.isTrial; }
    int shownOrder() const { return static_cast<int>(order_); }
    RoadGroupFacts chosenGroup() const;
    /// Explosiveness from which on riders can answer, and attack.
    static QList<int> freshFrom() {
        return {OrderRules::explosivenessToAnswer, OrderRules::explosivenessToAttack};
    }
    bool isEffortSent() const { return sent_.has(selectedRider_, SentOrders::Order::effort); }
    bool isLimitSent() const { return sent_.has(selectedRider_, SentOrders::Order::limit); }

    std::unique_ptr<RaceLink> link_;
    LoadingCanvas* loadingCanvas_ = nullptr;
    bool isConnected_ = false;
    bool isLost_ = false;  // the host is out of reach, and the player has to know
    bool isLeaving_ = false;

    LiveStage stage_;
    ProfileGraph graph_;
    QList<RaceItem> stageData_;
    FollowedRace race_;
    QByteArray told_;  // the text that is shown
    QHash<int, LeagueUser> kits_;
    QHash<int, QString> portraits_;  // of the player's riders, by their codes in his career

    bool isAsking_ = false;  // the service
    bool PlayersOK = false;
    bool RidersOk = false;
    bool PlayerReady = false;

    QList<int> myTeamRiders_;
    int selectedRider_ = 0;
    bool ordersShown_ = true;
    SentOrders sent_;
    OwnRoadRider rider_;
    Rows<RacePlayerRow> players_;
    Rows<RoadGroupFacts> groups_;
    QList<RoadGroupMark> marks_;
    Rows<OwnRoadRider> riders_;
    Rows<OnlineOffer> offers_;
    OnlineFeed feed_;
    OnlineNews headline_;
    bool hasHeadline_ = false;

    int side_ = NoSide;
    int shownGroup_ = 0;
    RaceOrder order_ = RaceOrder::position;
    Rows<RaceListRider> listed_;
    OnlineStats stats_;
    Panel infoPanel_{*this};
    Panel exitPanel_{*this};
    Panel kickPanel_{*this};
    int kickReason_ = 0;
    Panel resultPanel_{*this};
    OnlineResult result_;
};
