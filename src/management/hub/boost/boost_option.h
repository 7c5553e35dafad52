#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// Something that tokens make better at once.
struct BoostOption {
    Q_GADGET
    QML_VALUE_TYPE(boostOption)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QString after MEMBER after)
    Q_PROPERTY(double share MEMBER share)
    Q_PROPERTY(double shareAfter MEMBER shareAfter)
    Q_PROPERTY(QString note MEMBER note)
    Q_PROPERTY(QString noteValue MEMBER noteValue)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(int price MEMBER price)
    Q_PROPERTY(QString lock MEMBER lock)
    Q_PROPERTY(QString lockIcon MEMBER lockIcon)
public:
    QString icon;
    QString title;          ///< a word key, as are the note, the action and the lock
    QString value;          ///< how it stands
    QString after;          ///< what it will be
    double share = 0;       ///< `value` in percent of what it can reach
    double shareAfter = 0;  ///< the same of `after`
    QString note;
    QString noteValue;  ///< stands in the note, if there is one
    QString action;     ///< what the button says
    int price = 0;      ///< in tokens
    QString lock;       ///< why it can't be had; empty if it can
    QString lockIcon;
};
