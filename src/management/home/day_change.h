#pragma once

#include "manager_screen.h"
#include "podium.h"
#include "race_records.h"
#include "rows.h"
#include "ways_out_of_red.h"

/// A race that starts in two days and takes clubs of the player's division. He can ask for a place once.
struct OpenRace {
    Q_GADGET
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int entry MEMBER entry)
    Q_PROPERTY(int category MEMBER category)
public:
    int code = 0;
    QString name;
    int entry = 0;  ///< as `Estado`: 0 open, 1 requested, 2 accepted …
    int category = 0;
    bool operator==(const OpenRace&) const = default;
};

/// A race that one of the player's riders won.
struct WonRace {
    Q_GADGET
    QML_VALUE_TYPE(wonRace)
    Q_PROPERTY(QString race MEMBER race)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(bool hasJersey MEMBER hasJersey)
    Q_PROPERTY(QList<PodiumPlace> podium MEMBER podium)
public:
    QString race;
    int country = 0;
    QString rider;
    bool hasJersey = false;  ///< the leader's, after a stage race
    QList<PodiumPlace> podium;
};

/// The way to the next day or season: the last question about races, the night's work, and then the
/// management scene anew. Its panels lie over any page. A change that was interrupted goes on when the career
/// is opened.
class DayChange : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* inscriptionTween READ inscriptionPanel CONSTANT)
    Q_PROPERTY(QAbstractListModel* races READ races CONSTANT)
    Q_PROPERTY(Panel* changeTween READ changePanel CONSTANT)
    Q_PROPERTY(Panel* failedTween READ failedPanel CONSTANT)
    Q_PROPERTY(bool isSeason READ isSeason NOTIFY progressed)
    Q_PROPERTY(int from READ from NOTIFY progressed)
    Q_PROPERTY(int dayProgress MEMBER dayProgress NOTIFY progressed)
    Q_PROPERTY(int totalActions MEMBER totalActions NOTIFY progressed)
public:
    int dayProgress = 0;    ///< steps done
    int totalActions = 1;   ///< up to the new scene
    bool isSeason() const;  ///< a whole season ends with the day
    int from() const;       ///< the day or season that ends

    void start() override;

    /// Whether something has to be settled before the next day or season can come. It then says so.
    virtual bool isHeldUp();
    Q_INVOKABLE QList<HomeNotice> waysOutOfRed() const { return ::waysOutOfRed(*manager); }

    /// The biggest race that the team won today, a stage race on its last day; without a name if it won none.
    Q_INVOKABLE WonRace wonToday() const;

    // The next day

    Q_INVOKABLE void NextDay();
    void FillInscriptions(const QList<FullRaceItem>& races);  ///< with those that may take the club
    void OpenInscriptionTween() { inscriptionTween_.open(); }
    Q_INVOKABLE void CloseInscriptionTween() { inscriptionTween_.close(); }
    Q_INVOKABLE void AskInscription(int race);
    Q_INVOKABLE void InscriptionsAccepted();
    void DelayChangeDay();
    Task ChangeDay();
    /// Goes on with the night's work, which could not be stored.
    Q_INVOKABLE void TryAgain();

    // The next season

    Q_INVOKABLE void SeasonChange();
    void DelayChangeSeason();
    Task ChangeSeason();

    QAbstractListModel* races() { return &races_; }
    Panel* inscriptionPanel() { return &inscriptionTween_; }
    Panel* changePanel() { return &changeTween_; }  ///< covers the screen while the game works
    Panel* failedPanel() { return &failedTween_; }  ///< the change could not be stored; it can be tried again

signals:
    void progressed();

protected:
    /// Keeps how far the night has come, for reports of faults.
    virtual void noteProgress(int steps);
    virtual void noteEnd() {}
    /// A step of the night that failed was left out.
    virtual void noteFailure(const QString&) {}
    bool canLeaveDay() const;

private:
    bool stored(const std::optional<QString>& failure);

    Rows<OpenRace> races_;
    Panel inscriptionTween_{*this};
    Panel changeTween_{*this};
    Panel failedTween_{*this};
};
