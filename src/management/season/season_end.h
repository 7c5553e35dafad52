#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "year_review.h"

/// What ends with the season in one of the club's rooms.
struct SeasonEnding {
    Q_GADGET
    QML_VALUE_TYPE(seasonEnding)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString names MEMBER names)
public:
    QString icon;
    QString title;  ///< a word key
    QString names;  ///< or a word key ("txt…")
    bool operator==(const SeasonEnding&) const = default;
};

/// The last question of a season: how it went, who leaves, who comes, and what else ends.
class SeasonEnd : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* question READ question CONSTANT)
    Q_PROPERTY(YearReview year MEMBER year_ NOTIFY asked)
    Q_PROPERTY(QList<RiderRow> leaving MEMBER leaving_ NOTIFY asked)
    Q_PROPERTY(bool canAct MEMBER canAct_ NOTIFY asked)
    Q_PROPERTY(QList<RiderRow> arriving MEMBER arriving_ NOTIFY asked)
    Q_PROPERTY(QList<SeasonEnding> endings MEMBER endings_ NOTIFY asked)
    Q_PROPERTY(bool hasSeenYear MEMBER hasSeenYear_ NOTIFY asked)
    Q_PROPERTY(int nextSquad MEMBER nextSquad_ NOTIFY asked)
    Q_PROPERTY(bool isTooSmall MEMBER isTooSmall_ NOTIFY asked)
public:
    void wake() override;

    Q_INVOKABLE void AskSeason();
    Q_INVOKABLE void BeginSeason();
    /// Leads to the riders whose contracts end, while there is time. The way home from there leads back here.
    Q_INVOKABLE void SeeContracts();

    Panel* question() { return &question_; }

signals:
    void asked();

private:
    void ask(bool hasSeenYear);

    YearReview year_;
    QList<RiderRow> leaving_;
    bool canAct_ = false;  // somebody can still be kept, or has to be found
    QList<RiderRow> arriving_;
    QList<SeasonEnding> endings_;
    int nextSquad_ = 0;
    bool hasSeenYear_ = false;  // and comes back to who leaves
    bool seesContracts_ = false;
    bool isTooSmall_ = false;  // for the races of a season
    Panel question_{*this};
};
