#pragma once

#include "race_world.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What land, plants and houses look like in a part of the world: linear colours, unless it says otherwise.
struct RegionColours {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QVector3D grassInShade MEMBER grassInShade)
    Q_PROPERTY(QVector3D grass MEMBER grass)
    Q_PROPERTY(QVector3D dryGrass MEMBER dryGrass)
    Q_PROPERTY(QVector3D blossom MEMBER blossom)  ///< of the fields that flower
    Q_PROPERTY(QVector3D soil MEMBER soil)
    Q_PROPERTY(QVector3D stone MEMBER stone)
    Q_PROPERTY(QVector3D firInShade MEMBER firInShade)
    Q_PROPERTY(QVector3D fir MEMBER fir)
    Q_PROPERTY(QVector3D leafInShade MEMBER leafInShade)
    Q_PROPERTY(QVector3D leaf MEMBER leaf)
    Q_PROPERTY(QVector3D roof MEMBER roof)
    Q_PROPERTY(QVector3D otherRoof MEMBER otherRoof)
    Q_PROPERTY(QVector3D wall MEMBER wall)
    Q_PROPERTY(QVector3D otherWall MEMBER otherWall)
    Q_PROPERTY(QVector3D ridge MEMBER ridge)  ///< of far mountains, as a part of the hour's
    Q_PROPERTY(
        qreal leastRidge MEMBER leastRidge)       ///< how high they stand over plains: 1 as in the mountains
    Q_PROPERTY(qreal leastHill MEMBER leastHill)  ///< the same of the hills before them
    Q_PROPERTY(qreal veil MEMBER veil)            ///< of haze before their tops
    Q_PROPERTY(qreal farmed MEMBER farmed)        ///< share of the plains that bears crops

public:
    QVector3D grassInShade, grass, dryGrass, soil, stone, firInShade, fir, leafInShade, leaf, roof, otherRoof,
        wall, otherWall;
    QVector3D blossom{0.10F, 0.16F, 0.04F}, ridge{1, 1, 1};
    qreal leastRidge = 0.03, leastHill = 0.4, veil = 0.15, farmed = 0;

    static const RegionColours& of(WorldRegion region);
};
