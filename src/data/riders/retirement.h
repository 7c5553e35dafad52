#pragma once

/// At headquarters, riders who turn so old at the season change end their career.
constexpr int retirementAge = 38;
