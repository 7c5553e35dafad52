#pragma once

#include <QList>
#include <QQuickItem>

#include <deque>

/// What changes places by itself: rows of a list, riders' cards, groups on the road. A finger that was on its
/// way means what stood there when its owner looked, not what has come there meanwhile.
///
/// `order` has a code for each place. Whatever the code belongs to may be elsewhere by now, or gone.
class SeenOrder {
public:
    /// `first` is the place of the first code. `now` is in ms of game time, as all times here.
    void show(const QList<int>& order, qint64 now, int first = 0);
    /// What a finger means that has come down at this place and time; 0 if nothing stood there.
    int meant(int place, qint64 touched) const;

private:
    static constexpr qint64 onItsWay = 400;  // from the look to the touch
    struct Sight {
        qint64 since;
        QList<int> order;
        int first;
        int at(int place) const { return order.value(place - first); }
    };
    std::deque<Sight> sights_;
};

/// The same for a page:
///
///     SeenPlaces { id: places; order: lanes.own.map(ride => ride.code) }
///     … onTapped: screen.SelectRider(places.meant(lane))
///
/// A list that scrolls by itself tells with `first` where its first row has gone.
class SeenPlaces : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> order READ order WRITE show NOTIFY orderChanged)
    Q_PROPERTY(int first READ first WRITE setFirst NOTIFY orderChanged)
public:
    using QQuickItem::QQuickItem;

    const QList<int>& order() const { return order_; }
    void show(const QList<int>& order);
    int first() const { return first_; }
    void setFirst(int place);
    /// What the finger means of which its area tells right now.
    Q_INVOKABLE int meant(int place) const;
    /// Whether a finger that comes now means something that stood there before.
    Q_INVOKABLE bool hasChanged(int place) const;

signals:
    void orderChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    void remember();

    QList<int> order_;
    int first_ = 0;
    SeenOrder seen_;
};
