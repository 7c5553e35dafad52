#pragma once

#include "component.h"

#include <QStringList>

/// Gives lists of people their pictures, one a frame, so that they appear one after the other.
class AvatarBatches : public Component {
    Q_OBJECT
    Q_PROPERTY(QStringList myTexture MEMBER myTexture NOTIFY drawn)
    Q_PROPERTY(QStringList otherTexture MEMBER otherTexture NOTIFY drawn)
    Q_PROPERTY(QString middleShot MEMBER middleShot NOTIFY drawn)
public:
    QStringList myFaceArray, otherFaceArray;  ///< face texts: the own team's, and another list's
    QStringList myTexture, otherTexture;      ///< their pictures, in the same order
    QString middleShot;                       ///< who was drawn alone last
    bool misCarasCreadas = false;             ///< the own team has been drawn
    double bodyMass = 0.5;                    ///< of the person drawn last

signals:
    void drawn();

protected:
    using Portrait = std::function<QString(const QString& face)>;

    Task drawAll(bool miEquipo, Portrait portrait);
    void drawAlone(const QString& picture);
    /// In hundredths.
    void drawBodyMass(int least, int most);
};
