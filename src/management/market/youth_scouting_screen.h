#pragma once

#include "club_records.h"
#include "countdown.h"
#include "rider_row.h"
#include "rows.h"

/// The youths whom the scouts have found. The scouts learn one more thing about one of them at a time, in
/// four minutes of real time, also while the game is closed.
class YouthScoutingScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* youths READ youths CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY filled)
    Q_PROPERTY(RiderRow rider READ rider NOTIFY filled)
    Q_PROPERTY(bool isLastSeason READ isLastSeason NOTIFY filled)
    Q_PROPERTY(int running MEMBER running_ NOTIFY filled)
    Q_PROPERTY(Countdown* timer READ timer CONSTANT)
    Q_PROPERTY(int price READ tokenPrice CONSTANT)
    Q_PROPERTY(QString lock READ lock NOTIFY filled)
    Q_PROPERTY(Panel* leaveTween READ leavePanel CONSTANT)
    Q_PROPERTY(Panel* signTween READ signPanel CONSTANT)
public:
    QList<RiderItem> scoutList;
    ScoutingItem currentScouting;

    Q_INVOKABLE void OpenScoutTween();
    /// Shows what is known of each youth, after ending a scouting whose time is over.
    void FillScouts();
    /// Ten new youths take the place of these. Asks first if something is known of these.
    Q_INVOKABLE void AskForYoungRiders();
    Q_INVOKABLE void GenerateYoungRiders();

    Q_INVOKABLE void StartScout(int RiderCode);
    Q_INVOKABLE void ScoutToken();
    Q_INVOKABLE void ScoutAd();
    void ReturnToScoutAd(int RiderCode, int Status);

    Q_INVOKABLE void PurchaseScout(int index);  ///< chooses the youth in this row
    Q_INVOKABLE void AskToSign();               ///< before the tokens are gone
    Q_INVOKABLE void BuyScoutedRider();

    QAbstractListModel* youths() { return &rows_; }
    int chosen() const;  ///< −1 for nobody, as after a purchase: a second press buys no other youth
    RiderRow rider() const { return rows_.list().value(chosen()); }
    bool isLastSeason() const;  ///< known to be too old for the youth squad from next season on
    Countdown* timer() { return &timer_; }
    int tokenPrice() const { return price; }
    Panel* leavePanel() { return &leaveTween_; }
    Panel* signPanel() { return &signTween_; }
    bool hasRoom() const { return manager->subSquadList.size() < squadLimit; }
    QString lock() const;  ///< the word that says why the chosen one can't be signed; empty if he can

signals:
    void filled();

private:
    static constexpr int price = 20;  // tokens

    bool canSign() const;
    void chooseFirst();
    void finish(int riderCode, int level, int tokens);
    RiderRow rowOf(const RiderItem& youth) const;

    Rows<RiderRow> rows_;
    int chosenCode_ = 0;
    int running_ = 0;  // the code of the youth whom the scouts are after
    Countdown timer_{*this, 9};
    Panel leaveTween_{*this};
    Panel signTween_{*this};
};
