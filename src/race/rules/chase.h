#pragma once

/// What a chasing group gains on the others, as a share of its speed: the more, the farther the head of the
/// race is. `gap` in seconds.
float chaseShare(int gap, int slopeClass);
