/*
 * Hashes whole coordinates into repeatable chance, blends it between the four corners of a unit
 * square, and sums that noise over several sizes, either plain or folded into crests.
 */
#include "picture_math.h"

#include <cmath>

float chanceAt(int x, int y) {
    quint32 bits = static_cast<quint32>(x) * 374761393U + static_cast<quint32>(y) * 668265263U + 1442695U;
    bits = (bits ^ (bits >> 13)) * 1274126177U;
    bits ^= bits >> 16;
    // A float holds 24 bits exactly; both 0 and 1 can come out.
    return static_cast<float>(bits & 0xffffffU) / 0xffffff;
}

float noiseAt(float x, float y) {
    const float left = std::floor(x), top = std::floor(y);
    const int i = static_cast<int>(left), j = static_cast<int>(top);
    const float u = x - left, v = y - top;
    const float across = u * u * (3 - 2 * u), down = v * v * (3 - 2 * v);
    return mix(mix(chanceAt(i, j), chanceAt(i + 1, j), across),
               mix(chanceAt(i, j + 1), chanceAt(i + 1, j + 1), across), down);
}

namespace {

template <class Form>
float inSizes(float x, float y, int sizes, Form form) {
    float sum = 0, weight = 0.5F;
    for (int size = 0; size < sizes; ++size, x *= 2.03F, y *= 2.03F, weight /= 2) {
        // With weights of 0.5, 0.25 and 0.125, three sizes sum up to 0.875 at most, not to 1.
        sum += weight *
               form(noiseAt(x + 17.0F * static_cast<float>(size), y + 31.0F * static_cast<float>(size)));
    }
    return sum;
}

}  // namespace

float fractalAt(float x, float y, int sizes) {
    return inSizes(x, y, sizes, [](float value) { return value; });
}

float crestsAt(float x, float y, int sizes) {
    // Folds the noise: 0.5 gives the crest, 1, while 0 and 1 both give 0.
    return inSizes(x, y, sizes, [](float value) { return 1 - std::abs(2 * value - 1); });
}
