#pragma once

#include "manager_screen.h"

/// Some tokens for each new day, or twice as many for a video.
class DailyPrize : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* dailyPrizeTween READ panel CONSTANT)
    Q_PROPERTY(int tokens MEMBER tokens_ NOTIFY drawn)
public:
    void CheckDaily();  ///< offers today's prize unless that was done before
    void OpenDailyPrize();
    /// For whoever goes on to the next day before it comes, or while something else covers it.
    void CollectUnseen();
    Q_INVOKABLE void GetDailyPrize();
    Q_INVOKABLE void DailyPrizeAd();
    void ReturnFromDailyPrizeAd(int tokens);
    void CloseDailyPrize() { dailyPrizeTween_.close(); }

    Panel* panel() { return &dailyPrizeTween_; }

signals:
    void drawn();

private:
    /// What the three stored numbers mean. Nobody needs the real date of a prize.
    enum Stored { DrawnOn, Drawn, Day };
    std::array<int, 3> stored() const;
    void collect(int tokens);

    int tokens_ = 0;
    Panel dailyPrizeTween_{*this};
};
