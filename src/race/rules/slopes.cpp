#include "slopes.h"

#include <algorithm>

int slopeClass(int slope) {
    constexpr std::array steepest = {-6, -2, 1, 3, 5, 10};  // percent, of each class but the last
    return static_cast<int>(std::lower_bound(steepest.begin(), steepest.end(), slope) - steepest.begin());
}
