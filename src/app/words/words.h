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
///     Text { text: Words.capitals("txtSearch") }
///
/// The three are properties that hold functions, since a binding follows properties only.
class Words : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QJSValue of READ of NOTIFY changed)
    Q_PROPERTY(QJSValue with READ with NOTIFY changed)
    Q_PROPERTY(QJSValue capitals READ capitals NOTIFY changed)
public:
    static Words* create(QQmlEngine* qml, QJSEngine* script);

    QJSValue of() const { return of_; }
    QJSValue with() const { return with_; }
    QJSValue capitals() const { return capitals_; }

signals:
    void changed();

private:
    explicit Words(QJSEngine& script);

    QJSValue of_;
    QJSValue with_;
    QJSValue capitals_;
};
