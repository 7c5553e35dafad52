#pragma once

#include "league_query.h"
#include "league_rows.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

class ClanFinder;
class LoadingCanvas;
class LobbyClan;
class LobbyKit;
class LobbyPlayers;
class LobbyRaces;
class LobbyRiders;
class OnlineAdds;
class OnlineLink;
class RewardedVideo;
class SQLiteControl;

/// The online lobby, where the league's players meet: who is signed in, whether the league is open, and the
/// way in and out. Asks the service every 20 s how things stand. Each of its pages is a `LobbyScreen` of its
/// own.
class LobbyControl : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int tab MEMBER tab_ NOTIFY changed)
    Q_PROPERTY(LeagueUserRow user READ user NOTIFY changed)
    Q_PROPERTY(int tokens READ tokens NOTIFY changed)
    Q_PROPERTY(int players READ players NOTIFY changed)
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    Q_PROPERTY(bool isOffline MEMBER isOffline_ NOTIFY changed)
    Q_PROPERTY(QString closedBecause READ closedBecause NOTIFY changed)
    Q_PROPERTY(bool isTooOld MEMBER isTooOld_ NOTIFY changed)
    Q_PROPERTY(bool isSilent MEMBER isSilent_ NOTIFY changed)
    Q_PROPERTY(QString silence READ silence NOTIFY changed)
    Q_PROPERTY(Panel* notice READ notice CONSTANT)
    Q_PROPERTY(QString noticeWord MEMBER noticeWord_ NOTIFY changed)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas CONSTANT)
    Q_PROPERTY(OnlineAdds* adds MEMBER adds CONSTANT)
    Q_PROPERTY(RewardedVideo* video MEMBER video CONSTANT)
    Q_PROPERTY(LobbyRaces* races MEMBER races CONSTANT)
    Q_PROPERTY(LobbyRiders* riders MEMBER riders CONSTANT)
    Q_PROPERTY(LobbyKit* kit MEMBER kit CONSTANT)
    Q_PROPERTY(LobbyPlayers* others MEMBER others CONSTANT)
    Q_PROPERTY(LobbyClan* clan MEMBER clan CONSTANT)
    Q_PROPERTY(ClanFinder* clans MEMBER clans CONSTANT)
public:
    enum Tab { TeamTab, ClanTab, RaceTab };
    Q_ENUM(Tab)

    SQLiteControl* sqLite = nullptr;
    OnlineLink* link = nullptr;
    LoadingCanvas* loadingCanvas = nullptr;
    OnlineAdds* adds = nullptr;
    RewardedVideo* video = nullptr;

    LobbyRaces* races = nullptr;
    LobbyRiders* riders = nullptr;
    LobbyKit* kit = nullptr;
    LobbyPlayers* others = nullptr;
    LobbyClan* clan = nullptr;
    ClanFinder* clans = nullptr;

    QString mainPath;  ///< of the service
    LeagueState serverStatus;
    LeagueUser userData;
    bool debugMode = false;  ///< shows running races too; a preference

    void wake() override;
    void start() override;

    Q_INVOKABLE void OnTabChanged(int tab);
    Q_INVOKABLE void RefreshServerData() { run(GetServerData()); }
    Q_INVOKABLE void OpenStore();
    Q_INVOKABLE void GoToManager();

    Task LoadUserData();  ///< which also signs him in again, if the league has forgotten him
    /// Reads the player's record again, after something has changed it.
    void reloadUser() { run(LoadUserData()); }
    void take(const LeagueUser& user);
    /// A request that proves who the player is; `typeKey` is how the operation calls the kind of sign-in.
    LeagueQuery signedQuery(const char* operation, const char* typeKey = "LoginType") const;

    void tell(const char* word);  ///< shows the text with this key for a while
    void cover();                 ///< before another scene
    void uncover();

    LeagueUserRow user() const { return {.user = userData, .isOwn = true}; }
    int tokens() const { return userData.OnlineTokens; }
    int players() const { return serverStatus.Total; }
    bool isOpen() const { return serverStatus.Status == 1 && !isSilent_; }
    QString closedBecause() const { return serverStatus.Message; }
    QString silence() const { return silenceOf(engine()); }
    Panel* notice() { return &notice_; }

signals:
    void changed();

private:
    Task GetServerData();
    Task refresh();
    void FillPlayerData();
    void takeBalance(int balance);
    void closeNotice() { notice_.close(); }
    void DelayedManager();

    int tab_ = RaceTab;
    bool isOffline_ = false;
    bool isTooOld_ = false;
    bool isSilent_ = false;
    Panel notice_{*this};
    QString noticeWord_;
};

/// Makes the lobby with all its pages.
LobbyControl* buildLobbyScene(Engine& engine);
