#pragma once

/// Up to this effort, riding costs no condition.
inline constexpr float easyEffort = 0.5F;

/// What a kilometre costs of a rider's condition for each whole effort above the easy one, by its slope in
/// percent.
constexpr float staminaPerKm(int slope) {
    return slope < -5 ? 1 : slope < -1 ? 1.5F : slope < 2 ? 2 : slope < 6 ? 2.5F : 3;
}
