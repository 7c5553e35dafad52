#pragma once

#include "entry_rider.h"
#include "race_entry_screen.h"
#include "rider_sort.h"
#include "rows.h"

/// A rider who is free for the race.
struct LineUpRider : EntryRider {
    Q_GADGET
    QML_VALUE_TYPE(lineUpRider)
    Q_PROPERTY(bool rides MEMBER rides)
public:
    using EntryRider::EntryRider;
    bool rides = false;
    bool operator==(const LineUpRider&) const = default;
};

/// Who rides the race.
class LineUpScreen : public EntryStep {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
    Q_PROPERTY(int least MEMBER minRiders NOTIFY changed)
    Q_PROPERTY(int most MEMBER maxRiders CONSTANT)
    Q_PROPERTY(int sortedBy READ sortedBy NOTIFY changed)
    Q_PROPERTY(bool descending MEMBER descending_ NOTIFY changed)
public:
    /// What the list can be sorted by besides a RiderSort::Key.
    enum Column { Today = 100, StageSkill, Tiredness };
    Q_ENUM(Column)

    int minRiders = 0;  ///< by the race
    int maxRiders = 8;

    void OpenPreRider();
    /// Lists the riders; whoever was chosen stays so.
    void FillPreRaceSquad();
    Q_INVOKABLE void SelectRider(int row);
    /// A column's first press brings the smallest to the top, the next one the largest. Whoever is chosen
    /// stays chosen.
    Q_INVOKABLE void ReorderSquad(int type);
    /// A whole line-up. Whoever suits a greater race that starts later today stays free for it.
    Q_INVOKABLE void Suggest();

    bool ridersOK() const { return chosen() >= minRiders; }
    int chosen() const { return static_cast<int>(plan().riderList.size()); }
    QAbstractListModel* riders() { return &rows_; }
    int sortedBy() const { return order_; }

signals:
    void changed();
    void openedAnew();

private:
    void show();
    void sort();

    Rows<LineUpRider> rows_;
    int order_ = RiderSort::Average;
    bool descending_ = true;
};
