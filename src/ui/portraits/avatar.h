#pragma once

#include "portrait_painter.h"

#include <array>
#include <memory>

/// Something that lies on a part of the body.
struct Overlay {
    enum Kind : quint8 { skin, eyebrows, beard, hair, underwear, cloth, jerseyPattern, poloCollar, teeLogo };

    Kind kind;
    QColor color;
    int shape = 0;  ///< which beard, hair style or pattern
};

/// The figure that portraits are painted from. It has 20 places: parts of the body, and after them one for
/// each hair style. Overlays lie on a place from the skin outwards; hands, legs and feet have those of the
/// torso.
///
/// It is dressed anew for each person, who leaves nothing of the one before.
class Avatar {
public:
    enum Place { eyes, innerMouth, head, torso, hands, legs, feet, firstHair, places = 20 };

    Avatar();
    void dress(const FaceLook& look);

    void SetSlot(int place) { slots_.at(place) = std::make_shared<QList<Overlay>>(); }
    /// From now on both places have the same overlays.
    void LinkOverlay(int place, int other) { slots_.at(place) = slots_.at(other); }
    void AddOverlay(int place, const Overlay& overlay) { slots_.at(place)->append(overlay); }
    void RemoveOverlay(int place, Overlay::Kind kind);
    void ColorOverlay(int place, Overlay::Kind kind, const QColor& color);

    const QList<Overlay>& overlays(int place) const { return *slots_.at(place); }
    /// An overlay of shape 0 without colour if there is none.
    Overlay overlay(int place, Overlay::Kind kind) const;
    int hairStyle() const;  ///< 0 to 9, as in a face text

private:
    std::array<std::shared_ptr<QList<Overlay>>, places> slots_;
};
