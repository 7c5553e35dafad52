#pragma once

#include "other_riders_list.h"

/// The squad of another team.
class TeamSquadScreen : public OtherRidersList {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QString team MEMBER team_ NOTIFY openedAnew)
    Q_PROPERTY(QStringList columns READ columns CONSTANT)
    Q_PROPERTY(bool leadsToClub READ leadsToClub CONSTANT)
public:
    Q_INVOKABLE void OpenOtherSquad(int TeamCode);
    void FillOtherSquad(int TeamCode);
    Q_INVOKABLE void ReorderOtherSquad(int type) { reorder(type); }
    Q_INVOKABLE void OpenTeamClub();
    Q_INVOKABLE void OpenSubOther(int index) { openRow(index); }

    virtual QStringList columns() const { return {"salary", "scouted"}; }  ///< of a RiderList
    virtual bool leadsToClub() const { return true; }

protected:
    virtual void sortAtFirst() { showBestFirst(); }
    void Fill() override { FillOtherSquad(lastSquad_); }

private:
    int lastSquad_ = 0;
    QString team_;
};
