#pragma once

/// At headquarters, riders who turn so old at the season change end their career.
constexpr int retirementAge = 38;
/// Whether this is the last season of a rider who is so old.
constexpr bool retiresNext(int age) { return age + 1 >= retirementAge; }
