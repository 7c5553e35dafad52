/*
 * Looks up the points for the first riders at a sprint, a climb or a finish. The tables are
 * constants that last as long as the program, so the spans returned can be kept.
 */
#include "stage_points.h"

#include <array>

namespace {

// In each table the index is the place less one: third at a sprint is sprint[2], 15 points.
constexpr std::array sprint = {20, 17, 15, 13, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1};
constexpr std::array finish = {30, 25, 22, 19, 17, 15, 13, 11, 9, 7, 6, 5, 4, 3, 2};
constexpr std::array highest = {25, 20, 16, 14, 12, 10, 8, 6, 4, 2};
constexpr std::array category1 = {10, 8, 6, 4, 2, 1};
constexpr std::array category2 = {5, 3, 2, 1};
constexpr std::array category3 = {2, 1};
constexpr std::array category4 = {1};

}  // namespace

std::span<const int> pointsAt(int kind) {
    switch (kind) {
        case PointType::sprint:
            return sprint;
        case PointType::firstCategory:
            return category1;
        case PointType::secondCategory:
            return category2;
        case PointType::thirdCategory:
            return category3;
        case PointType::fourthCategory:
            return category4;
        case PointType::beyondCategory:
            return highest;
        default:
            // An empty span, so a loop over it gives nobody points.
            return {};
    }
}

std::span<const int> pointsAtFinish() { return finish; }
