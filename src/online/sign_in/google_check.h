#pragma once

#include "countdown.h"
#include "kit_design.h"
#include "league_names.h"
#include "league_query.h"
#include "league_rows.h"
#include "manager_screen.h"
#include "panel.h"
#include "rows.h"
#include "sign_in_bridge.h"

#include <QtQml/qqmlregistration.h>

/// The way from a career into the online league, on the home page of both ways to lead a club: signing in, a
/// name for who is new there, and where the player stands. `LeagueSignIn` shows it.
class GoogleCheck : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* loginPanel READ panel CONSTANT)
    Q_PROPERTY(int step READ step NOTIFY changed)
    Q_PROPERTY(bool log MEMBER log NOTIFY changed)
    Q_PROPERTY(bool builtIn MEMBER BuiltIn CONSTANT)
    Q_PROPERTY(bool isAsking READ isAsking NOTIFY changed)
    Q_PROPERTY(QString fault MEMBER fault_ NOTIFY changed)
    Q_PROPERTY(int serverStatus READ status NOTIFY changed)
    Q_PROPERTY(QString serverMessage READ message NOTIFY changed)
    Q_PROPERTY(QString silence READ silence NOTIFY changed)
    Q_PROPERTY(bool canPlay MEMBER canPlay_ NOTIFY changed)
    Q_PROPERTY(QString userName MEMBER userName NOTIFY changed)
    Q_PROPERTY(LeagueNames* names READ names CONSTANT)
    Q_PROPERTY(KitDesign* team READ team CONSTANT)
    Q_PROPERTY(LeagueUserRow user READ user NOTIFY changed)
    Q_PROPERTY(bool isInRace MEMBER isInRace_ NOTIFY changed)
    Q_PROPERTY(Countdown* toStart READ toStart CONSTANT)
    Q_PROPERTY(QString posTex MEMBER posTex_ NOTIFY changed)
    Q_PROPERTY(QString totalPosText MEMBER totalPosText_ NOTIFY changed)
    Q_PROPERTY(ToggleGroup* standings READ standings CONSTANT)
    Q_PROPERTY(QAbstractListModel* top10Grid READ grid CONSTANT)
public:
    enum Step { SignedOut, New, Known };
    Q_ENUM(Step)
    static constexpr int silent = -1;  ///< the service's status while it doesn't answer

    std::unique_ptr<SignInBridge> bridge;

    QString userName;
    QString userEmail;
    QString ID;         ///< a secret
    int loginType = 0;  ///< 1 once the player has signed in
    bool log = false;   ///< signed in, and known to the service
    bool BuiltIn = false;
    QString onlinePath;  ///< of the service; empty until its address is known
    LeagueUser userData;
    LeagueState serverStatus;

    void wake() override;

    Q_INVOKABLE void OpenPanel();
    Q_INVOKABLE void ClosePanel() { panel_.close(); }
    Q_INVOKABLE void SignIn();
    Q_INVOKABLE void SignOut();
    Q_INVOKABLE void RegisterBtn();
    Q_INVOKABLE void GoToLobby();

    int step() const { return log ? Known : isNew_ ? New : SignedOut; }
    bool isAsking() const { return asking_ > 0; }
    int status() const { return serverStatus.Status; }
    QString message() const { return serverStatus.Message; }
    QString silence() const { return silenceOf(engine()); }
    Panel* panel() { return &panel_; }
    LeagueNames* names() { return &names_; }
    KitDesign* team() { return &team_; }
    LeagueUserRow user() const { return {.user = userData}; }
    Countdown* toStart() { return &toStart_; }  ///< of the race that the player is in; empty once it runs
    ToggleGroup* standings() { return &standings_; }
    Rows<LeagueUserRow>* grid() { return &grid_; }

signals:
    void changed();

private:
    Task comeBack();
    void signInAgain();
    void askAgain(void (GoogleCheck::*question)());
    Task fetchAddress();
    Task reachService();
    Task open();
    Task enter();
    Task GetServerData();
    Task checkUser();
    LeagueQuery userCheck() const;
    Task findRace();
    Task signInAndFindRace();
    void followRace() { run(signInAndFindRace()); }
    void leaveRace();
    Task registerTeam();
    Task showPosition();
    void GetTop10();
    void GetClanClassification();
    Task showStandings(LeagueQuery query, const char* refusal);
    /// Asks the service, with a light on the screen that tells so.
    Task ask(LeagueQuery query, LeagueAnswer* answer, std::optional<QString> key = {});

    void signedIn(bool succeeded);
    void FillPlayerData(const LeagueUser& user);
    void refuse(const char* word);
    void loadLobby();

    Panel panel_{*this};
    LeagueNames names_;
    KitDesign team_;  ///< the career's, on its way to the league
    ToggleGroup standings_{2};
    Rows<LeagueUserRow> grid_;
    QString posTex_;
    QString totalPosText_;
    QString fault_;  ///< the key of a text
    int asking_ = 0;
    bool isNew_ = false;
    bool canPlay_ = false;
    bool isInRace_ = false;  // of the league, before or after its start
    Countdown toStart_{*this, 0};
};
