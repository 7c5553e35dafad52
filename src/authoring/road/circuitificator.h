#pragma once

#include "road_tool.h"

/// Tries out a stage's road: which tile suits which point, and how it looks with another ground, climate or
/// town. It stores nothing.
class Circuitificator : public RoadTool {
    Q_OBJECT
    Q_PROPERTY(QVariantList NextGrid READ nextPoints NOTIFY changed)
    Q_PROPERTY(QVariantMap land READ land NOTIFY changed)
    Q_PROPERTY(QStringList climates READ climates CONSTANT)
    Q_PROPERTY(int village MEMBER village_ NOTIFY changed)
    Q_PROPERTY(int cityType MEMBER cityType_ NOTIFY changed)
    Q_PROPERTY(int cityRotMult MEMBER cityRotMult_ NOTIFY changed)
public:
    Q_INVOKABLE void PreInstantiate(int code);
    Q_INVOKABLE void InstantiateTemp();
    Q_INVOKABLE void ChangeEnv(int environment);
    Q_INVOKABLE void ChangeClimate(int climate);

    // Another town on the tile: 1 to 7, by a river 8 or 9; and turned by so many quarters, there by halves

    Q_INVOKABLE void ChangeCityVariant(int newVariant);
    Q_INVOKABLE void ChangeCityVariantRot(int newRot);

    /// Another of the three villages beside an open road.
    Q_INVOKABLE void Pueblizator(int index);

    QVariantList nextPoints() const;
    QVariantMap land() const;  ///< of the point in work: `environment`, `climate`
    static QStringList climates();

protected:
    void begin() override { lastCode_ = -1; }
    std::optional<int> townClimate() const override;

private:
    void showTown();

    int lastCode_ = -1;
    int village_ = -1;  // −1: there is none
    int cityType_ = 0;
    int cityRotMult_ = 0;
};
