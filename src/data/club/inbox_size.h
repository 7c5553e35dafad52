#pragma once

constexpr int listedMessages = 50;  ///< the newest ones; the player sees no others
