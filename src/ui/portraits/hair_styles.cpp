/*
 * Sends a style to one of four cutters by sex and by whether its group is 1, and returns what that
 * cutter makes.
 */
#include "barber.h"

namespace Faces::Hair {

Hair make(const Style& style) {
    constexpr int coily = 1;
    if (style.woman) return style.group == coily ? cutWomensCoils(style) : cutWomensHair(style);
    return style.group == coily ? cutMensCoils(style) : cutMensHair(style);
}

}  // namespace Faces::Hair
