#pragma once

#include "kit_patterns.h"
#include "rows.h"

#include <QObject>

#include <array>

struct TeamItem;

/// A region of the mannequin's kit, and which layers of its pattern are on.
struct ManiquiRegionRow {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QList<bool> layers MEMBER layers)
public:
    QString name;
    QList<bool> layers;  ///< layer 1 first

    bool operator==(const ManiquiRegionRow&) const = default;
};

/// The mannequin that wears a club's kit. Jersey, shorts, gloves and shoes have regions; each has layers of
/// pattern in the second colour to be switched on and off. Sponsors' logos lie on five places.
class Maniqui : public QObject {
    Q_OBJECT
    Q_PROPERTY(QAbstractItemModel* regions READ regions CONSTANT)
    Q_PROPERTY(QString front READ front NOTIFY changed)
    Q_PROPERTY(QString back READ back NOTIFY changed)
public:
    /// `colors`: M1, M2, C1 and C2, as a club has them.
    explicit Maniqui(const std::array<QString, 4>& colors = {});
    /// Puts the kit on that a club has.
    void wear(const TeamItem& club);

    /// Switches a layer. Without one, the region's usual layer comes on.
    Q_INVOKABLE void ToggleClick(const QString& region, int layer = 0);
    /// Switches a layer on; nothing happens if the region doesn't have it.
    Q_INVOKABLE void Index(const QString& region, int layer);
    Q_INVOKABLE void CleanSlot(const QString& region, int layer);
    /// The sponsors' codes, 0 for a free place.
    Q_INVOKABLE void UpdateManiqui(const QList<int>& codigosPatrocinador);

    QAbstractItemModel* regions() { return &regions_; }
    bool isOn(const QString& region, int layer) const;
    QString front() const { return picture("front"); }  ///< path for a `Picture`
    QString back() const { return picture("back"); }

signals:
    void changed();

private:
    int find(const QString& region) const;
    void set(const QString& region, int layer, bool on);
    QString picture(const QString& view) const;

    std::array<QString, 4> colors_;
    int jersey_ = KitPatterns::plain, shorts_ = KitPatterns::plain;  // below the layers
    Rows<ManiquiRegionRow> regions_;
    QList<int> maniquiTextures_;  // the logos' codes
};
