#pragma once

#include "race_picture.h"

#include <unordered_map>

/// Races leave their riders shortly behind the finish. Here they ride on, calmly, until they are out of
/// sight: the road stays free for those who come later.
class FreeFinish {
public:
    /// Moves those who are behind the line, for `seconds` of the picture, and takes away who is beyond `end`;
    /// both are units along the road.
    void advance(std::vector<PictureRider>& riders, float line, float end, float seconds);

private:
    struct Rolling {
        float along, speed;
    };
    std::unordered_map<int, Rolling> rolling_;  // by rider
};
