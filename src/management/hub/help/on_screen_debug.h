#pragma once

#include "hub_screen.h"

/// How headquarters stand, for whoever builds the game: the save, the day and its phase, what the next button
/// does, and the race that is handed over.
class OnScreenDebug : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its view")
    Q_PROPERTY(QStringList lines READ lines NOTIFY changed)
public:
    QString db, status, debugTXT;

    void physicsStep() override;

    QStringList lines() const { return {db, status, debugTXT}; }

signals:
    void changed();
};
