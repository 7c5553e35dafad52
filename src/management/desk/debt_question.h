#pragma once

#include "panel.h"

#include <QtQml/qqmlregistration.h>

#include <functional>

class Desk;

/// Asked before something takes the club's balance below 0. What it is waits for the answer. If the club
/// couldn't pay back such a debt, the panel only says so.
class DebtQuestion : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the desk's own")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(QString balance MEMBER balance_ NOTIFY asked)
    Q_PROPERTY(QString missing MEMBER missing_ NOTIFY asked)
public:
    explicit DebtQuestion(Desk& desk);

    void ask(int cost, std::function<void()> work);
    void refuse(int cost, int missing);
    Q_INVOKABLE void accept();

    Panel* panel() { return &panel_; }

signals:
    void asked();

private:
    Desk& desk_;
    Panel panel_;
    void show(int cost, const QString& missing);

    QString balance_;  // as it would be
    QString missing_;  // to pay back what is refused; empty for a question
    std::function<void()> work_;
};
