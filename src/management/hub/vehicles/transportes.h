#pragma once

#include "business_records.h"
#include "hub_screen.h"

/// What a fleet is at a level of its range, or could be.
struct FleetStep {
    Q_GADGET
    QML_VALUE_TYPE(fleetStep)
    Q_PROPERTY(int range MEMBER range)
    Q_PROPERTY(int kind MEMBER kind)
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(QString price MEMBER price)
    Q_PROPERTY(int recovery MEMBER recovery)
    Q_PROPERTY(int fatigue MEMBER fatigue)
    Q_PROPERTY(int morale MEMBER morale)
    Q_PROPERTY(int satisfaction MEMBER satisfaction)
public:
    int range = 0;     ///< 1 to 3; 0: there is none
    int level = 0;     ///< 0 as hired, then 1 to 5
    QString price;     ///< of a day
    int recovery = 0;  ///< out of 10
    int fatigue = 0;   ///< percent less
    int morale = 0;    ///< points for riders who come home from a race, as is the satisfaction
    int satisfaction = 0;
    int kind = 0;  ///< of most of its vehicles: a place in `VehicleKinds`

    bool operator==(const FleetStep&) const = default;
};

/// The club's two fleets: each belongs to a range, in which it gets better level by level.
class Transportes : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<FleetStep> fleets MEMBER fleets_ NOTIFY filled)
    Q_PROPERTY(QList<FleetStep> nextLevels MEMBER nextLevels_ NOTIFY filled)
    Q_PROPERTY(QList<FleetStep> offers MEMBER offers_ NOTIFY filled)
    Q_PROPERTY(int place MEMBER place_ NOTIFY filled)
    Q_PROPERTY(Panel* changePanel READ changePanel CONSTANT)
public:
    Q_INVOKABLE void OpenTransportes();
    void CargarTransportes();
    Q_INVOKABLE void MejorarTransportes(int place);  ///< 1 or 2

    Q_INVOKABLE void OpenContratarTransportes(int place);
    void CargarContratos(int place);
    /// Hires a range, but asks first if another one has been improved: its levels would be lost.
    Q_INVOKABLE void ShowConfirmarCambioFlota(int range);
    Q_INVOKABLE void ContratarTransportes();

    const QList<FleetStep>& fleets() const { return fleets_; }
    const QList<FleetStep>& nextLevels() const { return nextLevels_; }
    const QList<FleetStep>& offers() const { return offers_; }
    Panel* changePanel() { return &changePanel_; }

signals:
    void filled();

private:
    FleetStep stepOf(const TransporteItem& item) const;
    void RellenarF(int PosicionTransporte, const std::optional<TransporteItem>& ProximoTransporte,
                   const std::optional<TransporteItem>& TransporteActual);
    void showStored();

    QList<FleetStep> fleets_ = QList<FleetStep>(2);
    QList<FleetStep> nextLevels_ = QList<FleetStep>(2);
    QList<FleetStep> offers_;
    int place_ = 1;        // whose ranges are shown
    int wantedRange_ = 0;  // 0: none
    Panel changePanel_{*this};
};
