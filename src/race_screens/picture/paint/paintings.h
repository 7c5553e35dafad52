#pragma once

#include "race_picture.h"

#include <QImage>

#include <functional>
#include <map>

struct RoadBanner;
enum class WorldRegion : quint8;

/// The pictures that clothe the world of a stage, by name: "kits", "flags", "fences", "houses", "grain",
/// "leaves", "writing", "alps", "hills", and "banner/0" and so on for the banners of its road.
class Paintings {
public:
    struct Job {
        QString name;
        std::function<QImage()> paint;  ///< on any thread
    };
    /// `look`, `banners` must live until all are painted.
    static std::vector<Job> jobs(const PictureLook& look, const std::vector<RoadBanner>& banners,
                                 WorldRegion region);

    explicit Paintings(std::map<QString, QImage> pictures) : pictures_(std::move(pictures)) {}
    QImage at(const QString& name) const;

private:
    std::map<QString, QImage> pictures_;
};

// The painters

/// A tile of 256 × 320 pixels for each kit, eight in a row, and below them the numbers 1 to 240.
QImage paintKits(const QList<PictureKit>& kits);
/// Three kinds of chance in three channels, from fine to coarse. It repeats itself.
QImage paintGrain();
/// Leaves that lie over each other: their light, the halves of each blade, and how much covers the gaps; 0
/// between them. It repeats itself.
QImage paintLeaves();
/// What fans write on the road: 9 units across, and 57.6 along.
QImage paintWriting(const QStringList& heroes);
/// Cloths of sponsors for 64 barriers, 4 × 16.
QImage paintFences();
/// 32 flags, 8 × 4.
QImage paintFlags();
/// Fronts of 8 town houses, 4 halls and 4 cottages, 4 × 4.
QImage paintHouses(WorldRegion region, const QString& country);
/// Two panels of a hall's wall: the club's name, and bands in its colours, under lamps. It repeats itself.
QImage paintHallWall(const PictureKit& kit);
QColor hallDark();  ///< of its ceiling
/// As it stands on the doors of a team's car, on nothing.
QImage paintTeamName(const PictureKit& kit);
/// Beam and columns of an arch.
QImage paintBanner(const RoadBanner& banner);
/// Far mountains all around, as light, snow and cover. It repeats itself.
QImage paintAlps(WorldRegion region);
QImage paintHills();

/// The game's letters for signs and cloths.
QFont signFont(int pixels, int weight, bool italic = false, double spacing = 0);
/// The largest size up to `pixels` in which the text is not broader than `width`.
QFont fittedFont(const QString& text, int pixels, double width, bool italic = false);
QColor inkOn(QColor ground);
