#pragma once

#include <QtQml/qqmlregistration.h>
#include <QJSValue>
#include <QObject>

class QJSEngine;
class QQmlEngine;

/// The texts of the game for the QML. A binding that uses them follows every change of the language:
///
///     Text { text: Words.of("txtSearch") }
///     Text { text: Words.with("txtDayOfSeason", screen.day, screen.season) }    %1 and %2 in the word
///     Text { text: Words.capitals(page.title) }                                any text
///     Text { text: Words.country(rider.country) }                              by its code
///     Text { text: Words.date(slot.lastSave) }                                 the day of a stored time
///
/// They are properties that hold functions, since a binding follows properties only.
class Words : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QJSValue of READ of NOTIFY changed)
    Q_PROPERTY(QJSValue with READ with NOTIFY changed)
    Q_PROPERTY(QJSValue capitals READ capitals NOTIFY changed)
    Q_PROPERTY(QJSValue country READ country NOTIFY changed)
    Q_PROPERTY(QJSValue date READ date NOTIFY changed)
public:
    static Words* create(QQmlEngine* qml, QJSEngine* script);

    QJSValue of() const { return of_; }
    QJSValue with() const { return with_; }
    QJSValue capitals() const { return capitals_; }
    QJSValue country() const { return country_; }
    QJSValue date() const { return date_; }

signals:
    void changed();

private:
    explicit Words(QJSEngine& script);

    QJSValue of_;
    QJSValue with_;
    QJSValue capitals_;
    QJSValue country_;
    QJSValue date_;
};
