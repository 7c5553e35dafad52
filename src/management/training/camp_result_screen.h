#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "rows.h"
#include "trained_skill.h"

/// What a training camp did for a rider.
struct CampResultLine {
    Q_GADGET
    Q_PROPERTY(RiderRow rider MEMBER rider)
    Q_PROPERTY(QList<TrainedSkill> skills MEMBER skills)
public:
    RiderRow rider;
    QList<TrainedSkill> skills;  ///< three; their points are those before the camp, or with `tellsAfter` now

    bool operator==(const CampResultLine&) const = default;
};

/// What a training camp did, rider by rider. Opens over the message that tells of its end.
class CampResultScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(QStringList skills MEMBER skills_ NOTIFY filled)
    Q_PROPERTY(Panel* campResultTween READ panel CONSTANT)
public:
    bool tellsAfter = false;  ///< whether messages hold the skills as they are after the camp, not before

    /// `values` are those of the message: the riders' names, codes, skills, potentials and gains.
    Q_INVOKABLE void OpenCampResult(const QStringList& values);
    /// The word key of a skill from 1 to 10, or an empty text.
    static QString GetAbilitieLabel(int skill);

    QAbstractListModel* riders() { return &riders_; }
    Panel* panel() { return &campResultTween_; }

signals:
    void filled();

private:
    RiderRow riderOf(const QString& code, const QString& surname) const;

    Rows<CampResultLine> riders_;
    QStringList skills_;  // word keys
    Panel campResultTween_{*this};
};
