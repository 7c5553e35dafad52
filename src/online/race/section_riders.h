#pragma once

#include <QColor>
#include <QImage>

#include <unordered_map>
#include <vector>

class RaceClient;
class RaceSection;

/// Pictures of the riders in a RaceSection, in the clothes of their teams, and where each belongs. All of it
/// in the item's units.
class SectionRiders {
public:
    struct Rider {
        const QImage* clothes = nullptr;  ///< none until they are painted; stays where it is
        QRect source;                     ///< the part of it that shows him now
        const QImage* mark = nullptr;     ///< over those of the player and his clan
        QPointF place;                    ///< of his rear wheel on the road
        double lean = 0;                  ///< of the road under him, in radians
    };

    explicit SectionRiders(const RaceSection& section);
    /// Whether it was made for this size and these riders.
    bool suits(const RaceSection& section) const;
    /// Always in the same order, the far ones first.
    const std::vector<Rider>& follow(const RaceSection& section, const RaceClient& client);

    /// Around a rider's place, before the section's scale.
    QRectF frame() const { return frame_; }
    QRectF markFrame() const;

private:
    struct Key {
        double height, bike, sharpness;
        std::size_t riders;
        bool operator==(const Key&) const = default;
    };
    static Key keyOf(const RaceSection& section);
    const QImage* clothes(int team, const RaceClient& client);

    const Key key_;
    const QSize cell_;  // pixels of one picture
    const QRectF frame_;
    const QImage ownMark_, mateMark_;
    std::unordered_map<int, QImage> clothes_;  // by team
    std::vector<Rider> riders_;
    bool mayPaint_ = false;  // clothes in this frame
};
