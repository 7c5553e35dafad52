#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "rider_sort.h"
#include "rows.h"

/// The riders of tomorrow, and the way from there into the squad or out of the club.
class YouthSquadScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(int lastOrder READ lastOrder NOTIFY filled)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc_ NOTIFY filled)
    Q_PROPERTY(int chosen READ chosen NOTIFY filled)
    Q_PROPERTY(RiderRow rider READ rider NOTIFY filled)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY filled)
    Q_PROPERTY(bool isLastSeason READ isLastSeason NOTIFY filled)
    Q_PROPERTY(QString promotionLock READ promotionLock NOTIFY filled)
    Q_PROPERTY(bool fillsReserve READ fillsReserve NOTIFY filled)
    Q_PROPERTY(QString seniorSalary READ seniorSalary CONSTANT)
    Q_PROPERTY(int firstContract READ firstContract NOTIFY filled)
    Q_PROPERTY(int firstContractDays READ firstContractDays NOTIFY filled)
    Q_PROPERTY(int promotionPrice READ promotionPrice CONSTANT)
    Q_PROPERTY(Panel* promoteTween READ promotePanel CONSTANT)
    Q_PROPERTY(Panel* releaseTween READ releasePanel CONSTANT)
public:
    Q_INVOKABLE void OpenSubSquad();
    /// Reads the youths again. `asc` brings the largest to the top.
    void FillSubSquad(bool asc);
    Q_INVOKABLE void ReorderOtherSquad(int type);
    Q_INVOKABLE void OpenSubOther(int index);  ///< the card of the rider in this row
    void Close(int window) override;
    void showAgain() override { refill(); }

    Q_INVOKABLE void OpenPromoteFireSub(int type);  ///< 1 to promote, 0 to release
    Q_INVOKABLE void ClosePromoteFireSub();
    Q_INVOKABLE void PromoteSubToken();
    Q_INVOKABLE void PromoteSubAd();
    Q_INVOKABLE void FireSub();

    QAbstractListModel* riders() { return &rows_; }
    int lastOrder() const { return static_cast<int>(lastOrder_); }
    int chosen() const;  ///< the row of the open card, or −1
    RiderRow rider() const;
    QList<RiderSkill> skills() const;
    bool isLastSeason() const;      ///< too old for the youth squad from next season on
    bool hasRoom() const;           ///< in the squad
    QString promotionLock() const;  ///< the word that says why he can't move up now; empty if he can
    bool fillsReserve() const;  ///< for the squad of next season: at headquarters one will wait in reserve
    QString seniorSalary() const;
    virtual int firstContract() const;  ///< seasons that he signs for as a senior
    int firstContractDays() const { return firstContract() * manager->lastDay() - manager->day[0]; }
    virtual int promotionPrice() const { return 1; }  ///< tokens; a video does as well. 0: it is free
    Panel* promotePanel() { return &promoteTween_; }
    Panel* releasePanel() { return &releaseTween_; }

signals:
    void filled();
    void openedAnew();

protected:
    virtual RiderSort::Key firstOrder() const { return RiderSort::Average; }
    void refill() { FillSubSquad(lastAsc_); }

private:
    int cardWindow() const { return manager->windowsOf(*this).last(); }
    void promote(int riderCode, int tokens);
    void leave();  // after the rider of the card has left the youth squad

    QList<RiderItem> youths_;  // as the rows show them, with their wages
    RiderSort::Key lastOrder_ = RiderSort::Average;
    bool lastAsc_ = true;
    Rows<RiderRow> rows_;
    Panel promoteTween_{*this};
    Panel releaseTween_{*this};
};
