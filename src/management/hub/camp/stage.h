#pragma once

#include "camp_plan.h"
#include "interface_language.h"
#include "staff_person.h"

/// The training camp as headquarters plan it: its coach has a speciality, which suits some of the places.
class Stage : public CampPlan {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<StaffPerson> trainers READ trainers NOTIFY changed)
    Q_PROPERTY(QString dates READ dates NOTIFY changed)
    Q_PROPERTY(QString paid READ paid NOTIFY changed)
public:
    Q_INVOKABLE void OpenStage() { OpenTrainingCamp(); }
    void OpenCoaches() override;

    QList<StaffPerson> trainers() const;
    int firstDay() const { return campInProgress.DiaInicio; }  ///< of the running camp, like the next three
    int lastDay() const { return campInProgress.DiaFin - 1; }  ///< they can race on the next one
    QString dates() const { return InterfaceLanguage::shared().range(firstDay(), lastDay()); }
    QString paid() const { return manager->salaries.ParseMoney(campInProgress.Coste); }
    QString cost() const override;

protected:
    void readTrainers() override;
    bool showsAway() const override { return true; }
};
