#pragma once

#include "business_records.h"
#include "club_bike_state.h"
#include "hub_screen.h"
#include "staff_person.h"

/// What a maker builds in one of its three qualities.
struct BikeQuality {
    Q_GADGET
    QML_VALUE_TYPE(bikeQuality)
    Q_PROPERTY(int quality MEMBER quality)
    Q_PROPERTY(int ability MEMBER ability)
    Q_PROPERTY(QString cost MEMBER cost)
    Q_PROPERTY(int tokensNeeded MEMBER tokensNeeded)
public:
    int quality = 0;
    int ability = 0;       ///< of a bike on its own ground
    QString cost;          ///< of a day
    int tokensNeeded = 0;  ///< to be trusted with it; they stay with the club
};

/// A mechanic who could do a research.
struct Researcher {
    Q_GADGET
    QML_VALUE_TYPE(researcher)
    Q_PROPERTY(StaffPerson person MEMBER person)
    Q_PROPERTY(int score MEMBER score)
    Q_PROPERTY(int days MEMBER days)
    Q_PROPERTY(bool isInTime MEMBER isInTime)
public:
    StaffPerson person;
    int score = 0;
    int days = 0;
    bool isInTime = true;  ///< done before the season ends

    bool operator==(const Researcher&) const = default;
};

/// Who builds the club's bikes, in which quality, and the research on their parts.
class HubBikesScreen : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int quality READ quality NOTIFY filled)
    Q_PROPERTY(int suggested READ suggested NOTIFY filled)
    Q_PROPERTY(int maker READ maker NOTIFY filled)
    Q_PROPERTY(QString makerName READ makerName NOTIFY filled)
    Q_PROPERTY(QString cost READ cost NOTIFY filled)
    Q_PROPERTY(QList<ClubBikeState> bikes MEMBER bikes_ NOTIFY filled)
    Q_PROPERTY(int researching MEMBER researching_ NOTIFY filled)
    Q_PROPERTY(int part MEMBER part_ NOTIFY filled)
    Q_PROPERTY(QList<Researcher> mechanics MEMBER mechanics_ NOTIFY filled)
    Q_PROPERTY(bool canHireMechanic READ canHireMechanic NOTIFY filled)
    Q_PROPERTY(int offered READ offered NOTIFY filled)
    Q_PROPERTY(QString offeredName READ offeredName NOTIFY filled)
    Q_PROPERTY(QList<BikeQuality> qualities READ qualities CONSTANT)
    Q_PROPERTY(Panel* mechanicPanel READ mechanicPanel CONSTANT)
    Q_PROPERTY(Panel* changePanel READ changePanel CONSTANT)
    Q_PROPERTY(int changeCost MEMBER changeCost_ NOTIFY filled)
    Q_PROPERTY(QString changeCostText READ changeCostText NOTIFY filled)
    Q_PROPERTY(bool losesWork MEMBER losesWork_ NOTIFY filled)
public:
    Q_INVOKABLE void OpenMaterial();
    void showAgain() override { CargarSponsorsMaterial(); }  ///< maybe with a new mechanic
    void CargarSponsorsMaterial();

    // The maker

    Q_INVOKABLE void OpenMaterialSponsor();
    void MostrarPatrocinadoresMaterial();
    /// Signs, but asks first if that changes the grade: it costs a day, and all research.
    Q_INVOKABLE void ShowConfirmarCambioSponsor(int quality);
    Q_INVOKABLE void SignSponsorContractMaterial();

    // Research

    Q_INVOKABLE void OpenMaterialInvestigation(int bike);  ///< 1 standard, 2 mountain, 3 time trial
    Q_INVOKABLE void OpenMechanicSelection(int part);      ///< 1 frame, 2 gears, 3 wheels
    void RellenarMecanicos();
    Q_INVOKABLE void InvestigarComponente(int mechanicCode);
    Q_INVOKABLE void HireMechanic();  ///< shows who would come, instead of the mechanics who are busy

    int quality() const { return std::max(0, PatrocinadorMaterialSeleccionado.Seleccionado); }
    int suggested() const;  ///< the best that a club without bikes is trusted with; 0 if it has some
    int maker() const { return PatrocinadorMaterialSeleccionado.CodigoSponsorMaterial; }
    QString makerName() const { return PatrocinadorMaterialSeleccionado.Nombre; }
    QString cost() const;
    const QList<ClubBikeState>& bikes() const { return bikes_; }
    const QList<Researcher>& mechanics() const { return mechanics_; }
    bool canHireMechanic() const;  ///< whether there is a place for one more
    int offered() const { return offer_.CodigoSponsorMaterial; }
    QString offeredName() const { return offer_.Nombre; }
    QList<BikeQuality> qualities() const;
    Panel* mechanicPanel() { return &mechanicPanel_; }
    Panel* changePanel() { return &changePanel_; }
    QString changeCostText() const { return manager->salaries.FormatMoney(changeCost_); }

    PatrocinadorMaterialItem PatrocinadorMaterialSeleccionado;  ///< as last read

signals:
    void filled();

private:
    QList<ClubBikeState> bikes_ = QList<ClubBikeState>(3);
    PatrocinadorMaterialItem offer_;
    int wantedQuality_ = 0;
    int changeCost_ = 0;      // of a day with the grade that was asked about
    bool losesWork_ = false;  // parts were researched by then, or were being so
    int researching_ = 1;
    int part_ = 1;
    QList<Researcher> mechanics_;
    Panel mechanicPanel_{*this};
    Panel changePanel_{*this};
};
