#pragma once

#include "component.h"

#include <QColor>

/// One of those on a podium. Two seconds after he has come, he has his prize in the right hand.
class Test_Avatar : public Component {
    Q_OBJECT
    Q_PROPERTY(QString picture READ picture NOTIFY changed)
public:
    enum class Place { none, Winner, Loser };

    Place place = Place::none;
    QString st1;  ///< his face text
    int sex = 0;
    QColor c1, c2, m1, m2;  ///< of shorts and jersey
    int tipoMallot = 0, tipoCullot = 0;

    void enabled() override { emit changed(); }
    void start() override { after(2, &Test_Avatar::Generate); }
    /// Flowers for a loser, the cup for the winner.
    void Generate();

    QString picture() const;

signals:
    void changed();

private:
    bool hasPrize_ = false;
};
