#pragma once

#include <QPainterPath>

/// Where the second colour of a kit lies on its pieces of cloth, for everything that dresses a rider.
///
/// Shapes are in the units of their piece: the body is 60 wide and 100 high, from the shoulders to the hem
/// as one looks at the rider; a sleeve is 50 by 100, from the shoulder to the cuff; a leg of the shorts 50
/// by 100, from the waist to the cuff, with the outer seam at 0.
namespace KitPatterns {

inline constexpr int jerseys = 10;  ///< patterns 0 to 9 can be chosen for a club
inline constexpr int dots = 10;     ///< for the jersey of the best climber
inline constexpr int plain = 11;    ///< one colour, for the jerseys of other leaders
inline constexpr int shorts = 7;    ///< patterns 0 to 6

enum class Side { left, right };  ///< of the picture

struct Jersey {
    QPainterPath body;
    QPainterPath leftSleeve;
    QPainterPath rightSleeve;
    bool collar;
};

/// An unknown pattern is plain.
Jersey jersey(int pattern);
/// The shape on one leg; the other one mirrors it.
QPainterPath leg(int pattern);

}  // namespace KitPatterns
