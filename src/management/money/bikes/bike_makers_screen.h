#pragma once

#include "manager_screen.h"

/// Somebody who would build the bikes of a season.
struct BikeMaker {
    Q_GADGET
    QML_VALUE_TYPE(bikeMaker)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
public:
    int code = 0;
    QString name;
};

/// Before a season without bikes: one of three makers has to be hired. Each is best at one of the three
/// bikes.
class BikeMakersScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<BikeMaker> bikeProviders READ bikeProviders NOTIFY filled)
    Q_PROPERTY(QString cost MEMBER cost_ NOTIFY filled)
    Q_PROPERTY(int chosen MEMBER chosen_ NOTIFY chosenChanged)
    Q_PROPERTY(Panel* hireBikeTween READ panel CONSTANT)
public:
    Q_INVOKABLE void OpenHireBike();
    void FillHireMaterial();
    Q_INVOKABLE void SwitchProviderToHire(int index);
    Q_INVOKABLE void HireProvider(int code);
    void CloseHireBike() { hireBikeTween_.close(); }

    const QList<BikeMaker>& bikeProviders() const { return bikeProviders_; }
    Panel* panel() { return &hireBikeTween_; }

signals:
    void filled();
    void chosenChanged();

private:
    QList<BikeMaker> bikeProviders_;
    QString cost_;  // of a day, whoever it is
    int chosen_ = -1;
    Panel hireBikeTween_{*this};
};
