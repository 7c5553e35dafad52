#pragma once

#include "picture_scene.h"
#include "scene_meshes.h"

#include <QPointer>
#include <QtQuick3D/QQuick3DGeometry>

/// One of the meshes that never change.
class SceneMesh : public QQuick3DGeometry {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString kind MEMBER kind_)
    Q_PROPERTY(int coarseness MEMBER coarseness_)  ///< 0 is the finest
    Q_PROPERTY(bool woman MEMBER woman_)           ///< a rider
    Q_PROPERTY(bool timeTrial MEMBER timeTrial_)
    Q_PROPERTY(bool isNearBy MEMBER isNearBy_)  ///< a rider with face and fingers
    Q_PROPERTY(
        QVector3D reach MEMBER reach_)  ///< half of the room that its instances fill; none: the mesh alone

protected:
    void componentComplete() override;

private:
    MeshBuilder build() const;

    QString kind_;
    int coarseness_ = 0;
    bool woman_ = false, timeTrial_ = false, isNearBy_ = false;
    QVector3D reach_;
};

/// A place of the scene for a piece of road or land: now this one, now another.
class GroundMesh : public QQuick3DGeometry, public GroundSlot {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PictureScene* scene MEMBER scene_)  ///< none if another mesh's `verge`
    Q_PROPERTY(bool isRoad MEMBER isRoad_)
    Q_PROPERTY(GroundMesh* verge MEMBER verge_)    ///< shows the edges of the same piece of road
    Q_PROPERTY(int soil READ soil NOTIFY changed)  ///< see `SceneryPiece`
    Q_PROPERTY(bool isShown READ isShown NOTIFY changed)
    Q_PROPERTY(QVector3D middle READ middle NOTIFY changed)

public:
    using QQuick3DGeometry::QQuick3DGeometry;
    ~GroundMesh() override;

    void show(const SceneryKey& key, const SceneryPiece& piece) override;
    void hide() override;
    const SceneryKey* shown() const override { return isShown_ ? &key_ : nullptr; }
    bool isShown() const { return isShown_; }
    QVector3D middle() const { return middle_; }
    int soil() const { return soil_; }

signals:
    void changed();

protected:
    void componentComplete() override;

private:
    void lay(const SceneryPiece& piece, const QByteArray& indices);

    QPointer<PictureScene> scene_;
    QPointer<GroundMesh> verge_;
    int soil_ = SceneryPiece::anySoil;
    bool isRoad_ = false, isShown_ = false;
    SceneryKey key_{};
    QVector3D middle_;
};
