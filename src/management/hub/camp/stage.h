#pragma once

#include "camp_plan.h"
#include "staff_person.h"

/// The training camp as headquarters plan it: its coach has a speciality, which suits some of the places.
class Stage : public CampPlan {
    Q_OBJECT
    Q_PROPERTY(QList<StaffPerson> trainers READ trainers NOTIFY changed)
    Q_PROPERTY(int firstDay READ firstDay NOTIFY changed)
    Q_PROPERTY(int lastDay READ lastDay NOTIFY changed)
    Q_PROPERTY(QString paid READ paid NOTIFY changed)
public:
    Q_INVOKABLE void OpenStage() { OpenTrainingCamp(); }
    void OpenCoaches() override;

    QList<StaffPerson> trainers() const;
    int firstDay() const { return campInProgress.DiaInicio; }  ///< of the running camp, like the next two
    int lastDay() const { return campInProgress.DiaFin; }
    QString paid() const { return manager->salaries.ParseMoney(campInProgress.Coste); }
    QString cost() const override;

protected:
    void readTrainers() override;
    bool showsAway() const override { return true; }
};
