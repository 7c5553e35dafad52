#pragma once

#include "panel.h"
#include "rewarded_video.h"

/// Online tokens for watching videos, in the online lobby. The web service counts them.
class OnlineAdds : public Component {
    Q_OBJECT
    Q_PROPERTY(QString tokenValue MEMBER TokenValue NOTIFY changed)
    Q_PROPERTY(bool areUsedUp READ areUsedUp NOTIFY changed)
    Q_PROPERTY(Panel* leyenda READ legend CONSTANT)
public:
    RewardedVideo* video = nullptr;
    QString onlinePath;  ///< of the web service, as ServiceAddresses gives it
    int UserCode = 0;    ///< the signed-in player's at the web service
    /// Comes before each question: a service that has just started knows nobody, and would pay nobody.
    std::function<Task()> signIn;

    int balance = 0;       ///< when he last signed in
    int videosLeft = -1;   ///< that still pay today; −1 while nobody knows
    QString TokenValue;    ///< the balance as last told; empty if the service didn't answer
    Panel Leyenda{*this};  ///< explains what the tokens are for

    Q_INVOKABLE void ShowRewardedVideoAd();
    Q_INVOKABLE void cerrarLeyendaYActualizar();
    /// Has the league pay one of the videos that ended while it was away, also before the game was closed.
    /// Those beyond a day's number wait for the next day.
    Task payOwed();

    bool areUsedUp() const { return videosLeft == 0; }  ///< today's videos
    Panel* legend() { return &Leyenda; }

signals:
    void changed();
    void told(int balance);  ///< by the service

private:
    void HandleObtenerOnlineTokens(RewardedVideo::Result result);
    QString owedKey() const;
    int owed() const;  ///< videos
    Task SumarToken(int userCode);
    Task GetTokens(int userCode);
    Task ask(QString operation, int userCode);

    bool isPaying_ = false;
    int leftWhenAsked_ = -1;  // videos, when an answer was lost: with fewer now, the league has paid
};
