#include "barber.h"

namespace Faces::Hair {

Hair make(const Style& style) {
    Barber barber(style);
    constexpr int coily = 1;
    if (style.woman) {
        style.group == coily ? barber.womenCoily() : barber.women();
    } else {
        style.group == coily ? barber.menCoily() : barber.men();
    }
    return barber.out;
}

}  // namespace Faces::Hair
