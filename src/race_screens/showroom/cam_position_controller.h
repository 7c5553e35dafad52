#pragma once

#include "hall.h"

#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// The showroom of a team: its car, its bike, a rider in its kit and his things. The camera flies to what is
/// chosen, first to a whole object, then to a part of it; one panel is open at a time, that of the place.
class CamPositionController : public Hall {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the showroom")
    Q_PROPERTY(QString title READ title NOTIFY changed)  ///< a key of the words
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    Q_PROPERTY(
        QVariantList choices READ choices NOTIFY changed)  ///< `place` and `word` of what is on the panel
    Q_PROPERTY(
        QVariantMap objects READ objects CONSTANT)  ///< by name: where it stands (`at`), its `turn` (degrees)

public:
    enum whereTo {
        initG,
        carG,
        bikeG,
        manG,
        propG,
        aletaD,  ///< the car's front wing
        aletaT,
        capo,
        puertas,
        maletero,
        mallot,
        cullote,
        guantes,
        zapatos,
        casco,
        gorra,
        botella
    };

    CamPositionController();

    /// Flies to a place and opens its panel.
    Q_INVOKABLE void GoTo(int place);
    /// From a part to its object, from there to the whole room.
    Q_INVOKABLE void Back();
    /// Jumps to where the camera stood at first.
    Q_INVOKABLE void ResetCameraMode();
    /// Goes to the object at a place of the picture, from 0 to 1 from the upper left; nowhere if none is
    /// there.
    Q_INVOKABLE void Press(qreal across, qreal down, qreal widthByHeight);
    void move(qreal seconds) override;

    whereTo nextPos() const { return nextPos_; }
    QString title() const;
    bool canGoBack() const { return nextPos_ != initG; }
    QVariantList choices() const;
    QVariantMap objects() const;

signals:
    void changed();

private:
    View viewOf(whereTo place) const;

    whereTo nextPos_ = initG;
};
