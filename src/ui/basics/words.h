#pragma once

#include <QtQml/qqmlregistration.h>
#include <QJSValue>
#include <QObject>

class QJSEngine;
class QQmlEngine;

/// The texts of the game for the QML. A binding that uses them follows every change of the language:
///
///     Text { text: Words.of("txtSearch") }
///     Text { text: Words.inWorld(base.isWomens, "txtRiders") }                 in a list of worlds
///     Text { text: Words.with("txtDayOfSeason", screen.day, screen.season) }    %1 and %2 in the word
///     Text { text: Words.capitals(page.title) }                                any text
///     Text { text: Words.country(rider.country) }                              by its code
///     Text { text: Words.number(rider.gain, 2) }                               two decimals: "12,345.50"
///     Text { text: Words.change(2) }                                           "+2"
///     Text { text: Words.percent(50) }                                         "50%", "50 %"
///     Text { text: Words.percentChange(-2) }                                   "−2%"
///     Text { text: Words.kilometres(race.length, 1) }                          "12.5 km"
///     Text { text: Words.date(slot.lastSave) }                                 the day of a stored time
///
/// They are properties that hold functions, since a binding follows properties only.
class Words : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QJSValue of READ of NOTIFY changed)
    Q_PROPERTY(QJSValue inWorld READ inWorld NOTIFY changed)
    Q_PROPERTY(QJSValue with READ with NOTIFY changed)
    Q_PROPERTY(QJSValue capitals READ capitals NOTIFY changed)
    Q_PROPERTY(QJSValue country READ country NOTIFY changed)
    Q_PROPERTY(QJSValue number READ number NOTIFY changed)
    Q_PROPERTY(QJSValue change READ change NOTIFY changed)
    Q_PROPERTY(QJSValue percent READ percent NOTIFY changed)
    Q_PROPERTY(QJSValue percentChange READ percentChange NOTIFY changed)
    Q_PROPERTY(QJSValue kilometres READ kilometres NOTIFY changed)
    Q_PROPERTY(QJSValue date READ date NOTIFY changed)
public:
    static Words* create(QQmlEngine* qml, QJSEngine* script);

    QJSValue of() const { return of_; }
    QJSValue inWorld() const { return inWorld_; }
    QJSValue with() const { return with_; }
    QJSValue capitals() const { return capitals_; }
    QJSValue country() const { return country_; }
    QJSValue number() const { return number_; }
    QJSValue change() const { return change_; }
    QJSValue percent() const { return percent_; }
    QJSValue percentChange() const { return percentChange_; }
    QJSValue kilometres() const { return kilometres_; }
    QJSValue date() const { return date_; }

signals:
    void changed();

private:
    explicit Words(QJSEngine& script);

    QJSValue of_;
    QJSValue inWorld_;
    QJSValue with_;
    QJSValue capitals_;
    QJSValue country_;
    QJSValue number_;
    QJSValue change_;
    QJSValue percent_;
    QJSValue percentChange_;
    QJSValue kilometres_;
    QJSValue date_;
};
