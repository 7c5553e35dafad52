#pragma once

#include "club_screen.h"
#include "name_field.h"
#include "season_record.h"

/// A club's page at headquarters, with what it has won season by season. The player can change the names of
/// his club and his own, for nothing.
class Club : public ClubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QString region READ region NOTIFY filled)
    Q_PROPERTY(QString managerName READ managerName NOTIFY filled)
    Q_PROPERTY(QList<SeasonRecord> seasons READ seasons NOTIFY filled)
    Q_PROPERTY(Panel* namesPanel READ namesPanel CONSTANT)
    Q_PROPERTY(NameField* teamNameField READ teamNameField CONSTANT)
    Q_PROPERTY(TextValue* abbField READ abbField CONSTANT)
    Q_PROPERTY(NameField* managerNameField READ managerNameField CONSTANT)
    Q_PROPERTY(NameField* managerSurnameField READ managerSurnameField CONSTANT)
    Q_PROPERTY(bool isTeamAbbWrong MEMBER isAbbWrong_ NOTIFY namesChecked)
    Q_PROPERTY(bool areNamesRight READ areNamesRight NOTIFY namesChecked)
public:
    TeamData newTeamData;  ///< what the player has changed; empty texts stay as they were

    Club();

    Q_INVOKABLE void ManagerName();
    Q_INVOKABLE void GuardarDatosNuevos();

    QString region() const;
    QString managerName() const;  ///< of the player's club
    QList<SeasonRecord> seasons() const;
    Panel* namesPanel() { return &namesPanel_; }
    NameField* teamNameField() { return &teamName_; }
    TextValue* abbField() { return &abb_; }
    NameField* managerNameField() { return &managerName_; }
    NameField* managerSurnameField() { return &managerSurname_; }
    bool areNamesRight() const;

signals:
    void namesChecked();

private:
    void RellenarDatosManager();
    void CheckTeamAbbr();

    Panel namesPanel_{*this};
    NameField teamName_;
    TextValue abb_;
    NameField managerName_{firstNameRule, newTeamData.managerName};
    NameField managerSurname_{surnameRule, newTeamData.managerSurname};
    bool isAbbWrong_ = false;
};
