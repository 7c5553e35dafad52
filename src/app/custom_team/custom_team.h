#pragma once

#include "country_choice.h"
#include "guard.h"
#include "kit_design.h"
#include "new_game.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

class Godness;

/// The rider whom the player brings into his team.
struct DatosCiclista {
    QString Name;  ///< or `invalidName`, like the surname
    QString Surname;
    QString Face;
    int Especialidad = 0;  ///< 1 to 9; 0: the team gets no rider of the player's own
};

/// The way to a career with a team that the player founds, in three windows: its name, country and manager;
/// its kit; a rider of his own.
class CustomTeam : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(NameField* managerName READ managerName CONSTANT)
    Q_PROPERTY(NameField* managerSurname READ managerSurname CONSTANT)
    Q_PROPERTY(NameField* teamName READ teamName CONSTANT)
    Q_PROPERTY(TextValue* abb READ abb CONSTANT)
    Q_PROPERTY(NameField* riderName READ riderName CONSTANT)
    Q_PROPERTY(NameField* riderSurname READ riderSurname CONSTANT)
    Q_PROPERTY(bool teamAbbError READ isAbbWrong NOTIFY checked)
    Q_PROPERTY(bool countryError READ isCountryWrong NOTIFY checked)
    Q_PROPERTY(bool teamMarked READ isTeamMarked NOTIFY checked)
    Q_PROPERTY(bool managerMarked READ isManagerMarked NOTIFY checked)
    Q_PROPERTY(bool riderMarked READ isRiderMarked NOTIFY checked)
    Q_PROPERTY(int country READ country NOTIFY checked)
    Q_PROPERTY(int speciality READ speciality NOTIFY specialityChanged)
    Q_PROPERTY(Panel* showCountry READ countryPanel CONSTANT)
    Q_PROPERTY(CountryChoice* countries READ countries CONSTANT)
    Q_PROPERTY(KitDesign* kit READ kit CONSTANT)
public:
    /// `career` must be set when the component is made, and outlive it.
    CareerMaker* career = nullptr;
    DatosCiclista newRider;

    void wake() override;

    /// Opens the first window, once the base database is in play.
    void NewCustomTeam();

    bool CheckTeamAbbr();
    bool CheckCountry();

    Q_INVOKABLE void ShowCountryList();
    Q_INVOKABLE void SelectCountry();

    Q_INVOKABLE void TeamOutfit();         ///< goes on to the kit, if all is filled in
    Q_INVOKABLE void AceptarEquipacion();  ///< stores the kit and goes on to the rider
    Q_INVOKABLE void SeleccionarEspecialidad(int especialidad);
    Q_INVOKABLE void StartCreatedGame();

    NameField* managerName() { return &*managerName_; }
    NameField* managerSurname() { return &*managerSurname_; }
    NameField* teamName() { return &*teamName_; }
    TextValue* abb() { return &abb_; }
    NameField* riderName() { return &riderName_; }
    NameField* riderSurname() { return &riderSurname_; }
    bool isAbbWrong() const { return isAbbWrong_; }
    bool isCountryWrong() const { return isCountryWrong_; }
    bool isTeamMarked() const { return isTeamMarked_; }
    bool isManagerMarked() const { return managerName_->isWrong() || managerSurname_->isWrong(); }
    bool isRiderMarked() const { return riderName_.isWrong() || riderSurname_.isWrong(); }
    int country() const { return country_; }
    int speciality() const { return newRider.Especialidad; }
    Panel* countryPanel() { return &showCountry_; }
    CountryChoice* countries() { return &countries_; }
    KitDesign* kit() { return &kit_; }

signals:
    void checked();
    void specialityChanged();

private:
    void CustomRider();
    void inviteRiders();
    void unmarkTeam();
    bool checkForm();
    void makeTeam();

    Guarded<CountryChoice> countries_;
    Guarded<KitDesign> kit_;
    Panel showCountry_{*this};
    Godness* godness_ = nullptr;

    std::optional<NameField> managerName_, managerSurname_, teamName_;  // they write into the career's form
    TextValue abb_;
    NameField riderName_{firstNameRule, newRider.Name};
    NameField riderSurname_{surnameRule, newRider.Surname};
    int country_ = 0;

    bool isAbbWrong_ = false;
    bool isCountryWrong_ = false;
    bool isTeamMarked_ = false;
};
