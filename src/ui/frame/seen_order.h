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
    void show(const QList<int>& order, qint64 now);  ///< ms of game time, as all times here
    /// What a finger means that has come down at this place and time; 0 if nothing stood there.
    int meant(int place, qint64 touched) const;

private:
    static constexpr qint64 onItsWay = 400;  // from the look to the touch
    struct Sight {
        qint64 since;
        QList<int> order;
    };
    std::deque<Sight> sights_;
};

/// The same for a page:
///
///     SeenPlaces { id: places; order: lanes.own.map(ride => ride.code) }
///     … onTapped: screen.SelectRider(places.meant(lane))
class SeenPlaces : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> order READ order WRITE show NOTIFY orderChanged)
public:
    using QQuickItem::QQuickItem;

    const QList<int>& order() const { return order_; }
    void show(const QList<int>& order);
    /// What the finger means of which its area tells right now.
    Q_INVOKABLE int meant(int place) const;
    /// Whether a finger that comes now means something that stood there before.
    Q_INVOKABLE bool hasChanged(int place) const;

signals:
    void orderChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;

private:
    QList<int> order_;
    SeenOrder seen_;
};
