#pragma once

#include "component.h"
#include "daylight.h"
#include "race_kits.h"

#include <QtQml/qqmlregistration.h>
#include <QImage>
#include <QQuaternion>

/// A hall in which riders and things of the races are looked at from near by. `HallScene` shows it.
class Hall : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a room is its controller")
    Q_PROPERTY(QVector3D eye READ eye NOTIFY moved)
    Q_PROPERTY(QQuaternion gaze READ gaze NOTIFY moved)
    Q_PROPERTY(bool isUnderWay READ isUnderWay NOTIFY moved)  ///< else `move` changes nothing
    // What the materials of the races ask for
    Q_PROPERTY(Daylight* light READ light CONSTANT)
    Q_PROPERTY(QVector3D anchor MEMBER middle_ CONSTANT)
    Q_PROPERTY(QVector3D box MEMBER room_ CONSTANT)  ///< half of the room that throws shadows, in metres

    Q_PROPERTY(QColor dark READ dark CONSTANT)    ///< above the lamps
    Q_PROPERTY(QColor paint READ paint CONSTANT)  ///< of the team's car
    Q_PROPERTY(QColor band READ band CONSTANT)

public:
    Hall();

    PictureKit kit;  ///< set it at the creation

    QVector3D eye() const { return eye_; }
    QQuaternion gaze() const { return gaze_; }
    bool isUnderWay() const { return isUnderWay_; }
    Daylight* light() { return &light_; }
    QColor dark() const;
    QColor paint() const { return teamPaint(kit).body; }
    QColor band() const { return teamPaint(kit).band; }
    /// Degrees from top to bottom, on a picture of this shape: a narrow one shows as much from side to side.
    Q_INVOKABLE static float sight(qreal widthByHeight);
    /// "kits", as the races' riders wear them; its "wall"; the "name" on the team's car. For a
    /// `ScenePainting`.
    Q_INVOKABLE QImage painting(const QString& name) const;
    /// After `seconds` of the display's clock.
    Q_INVOKABLE virtual void move(qreal seconds) = 0;

signals:
    void moved();

protected:
    struct View {
        QVector3D eye;
        QQuaternion gaze;
    };
    static View viewFrom(QVector3D eye, QVector3D target);
    void setOut();
    /// Goes these parts of the rest of the way, from 0 to 1.
    void goTowards(const View& view, float part, float partOfTurn);

private:
    Daylight light_;
    QVector3D middle_{0, 1, 0}, room_{30, 3, 30};
    QVector3D eye_;
    QQuaternion gaze_;
    bool isUnderWay_ = true;
};
