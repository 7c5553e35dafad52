#pragma once

#include "picture_scene.h"

#include <QPointer>
#include <QtQuick3D/QQuick3DInstancing>

#include <array>

/// All that can be seen of one kind, drawn with one mesh. "rider", "motorbike", "teamCar" are kinds, too, and
/// so are the shadows: "shade" of people and plants, "cast" of what is built.
class SceneInstances : public QQuick3DInstancing {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PictureScene* scene MEMBER scene_)
    Q_PROPERTY(QString kind MEMBER kind_)
    Q_PROPERTY(int coarseness MEMBER coarseness_)  ///< only those for whom this mesh will do; −1: all

protected:
    void componentComplete() override;
    QByteArray getInstanceBuffer(int* count) override;

private:
    using Entries = std::vector<InstanceTableEntry>;
    void addRiders(Entries& entries) const;
    void addMotorbikes(Entries& entries) const;
    void addThings(Entries& entries) const;
    void addTeamCars(Entries& entries) const;
    void addUnderneath(Entries& entries) const;
    void addShades(Entries& entries) const;
    void addCasts(Entries& entries) const;
    float footAt(QVector3D place) const;
    void addOnRoad(Entries& entries, float along, float side, float speed, const QVector4D& data,
                   const QVector4D& colour, float size = 1) const;
    static InstanceTableEntry entryOf(QVector3D at, QVector3D x, QVector3D y, QVector3D z,
                                      const QVector4D& colour, const QVector4D& data);

    // Units before the head of the race, and to the right
    static constexpr std::array motorbikesAhead = {38.0F, 74.0F};
    static constexpr float motorbikeSide = -1.7F;

    QPointer<PictureScene> scene_;
    QString kind_;
    int coarseness_ = 0;
};
