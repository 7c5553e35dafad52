/*
 * Finds the share in a table whose rows run from the largest gap down, taking the first row that
 * the gap reaches: 700 s on the flat, class 2, gives 0.2. slopeClass is used as an index and must
 * be 0 to 6.
 */
#include "chase.h"

#include <algorithm>
#include <array>

float chaseShare(int gap, int slopeClass) {
    struct Row {
        int gap;  // from there on
        std::array<float, 7> shares;
    };
    static constexpr std::array near = {0.05F, 0.05F, 0.05F, 0.025F, 0.025F, 0.01F, 0.F};
    static constexpr Row rows[] = {
        {601, {0.2F, 0.2F, 0.2F, 0.1F, 0.1F, 0.05F, 0}},
        {600, near},
        {301, {0.1F, 0.1F, 0.1F, 0.05F, 0.05F, 0.025F, 0}},
    };
    const auto* row = std::ranges::find_if(rows, [&](const Row& far) { return gap >= far.gap; });
    return (row == std::end(rows) ? near : row->shares)[slopeClass];
}
