#pragma once

#include "panel.h"

#include <QtQml/qqmlregistration.h>

#include <functional>

class Desk;

/// Asked before something takes the club's balance below 0. What it is waits for the answer.
class DebtQuestion : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the desk's own")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(QString balance MEMBER balance_ NOTIFY asked)
public:
    explicit DebtQuestion(Desk& desk);

    void ask(int cost, std::function<void()> work);
    Q_INVOKABLE void accept();

    Panel* panel() { return &panel_; }

signals:
    void asked();

private:
    Desk& desk_;
    Panel panel_;
    QString balance_;  // as it would be
    std::function<void()> work_;
};
