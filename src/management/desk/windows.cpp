#include "windows.h"

#include "failure.h"

#include <algorithm>
#include <array>

namespace {

struct Window {
    int id;
    int back;
};

constexpr std::array windows = {
    Window{0, 0},    // home
    Window{1, 0},    // squad
    Window{2, 1},    // rider's card
    Window{3, 0},    // club
    Window{4, 0},    // calendar
    Window{5, 4},    // race
    Window{6, 0},    // training
    Window{7, 0},    // staff
    Window{8, 7},    // staff: hiring
    Window{9, 0},    // youth scouting
    Window{10, 0},   // finances
    Window{11, 0},   // sponsors
    Window{12, 11},  // sponsors: offers
    Window{13, 0},   // fan shop
    Window{14, 13},  // fan shop: production
    Window{15, 0},   // training camp
    Window{16, 15},  // training camp: riders
    Window{17, 15},  // training camp: place
    Window{18, 0},   // youth squad
    Window{19, 0},   // youth squad, after the card of another team's rider
    Window{20, 18},  // youth's card
    Window{21, 19},  // card of another team's rider, opened from anywhere else
    Window{22, 2},   // renewal
    Window{23, 0},   // vehicles
    Window{24, 0},   // standings
    Window{25, 24},  // another team's squad
    Window{26, 25},  // card opened there
    Window{28, 0},   // transfer market
    Window{29, 28},  // market: portfolio
    Window{30, 29},  // card opened there
    Window{31, 30},  // talks opened from that card
    Window{32, 28},  // market: search
    Window{33, 32},  // market: results
    Window{34, 33},  // card opened there
    Window{35, 34},  // talks opened from that card
    Window{36, 0},   // bikes
    Window{38, 0},   // way to the start: stage
    Window{39, 38},  // way to the start: riders
    Window{40, 39},  // way to the start: staff and vehicles
    Window{41, 40},  // way to the start: bikes
    Window{42, 41},  // way to the start: strategy
    Window{43, 42},  // way to the start: bonuses
    Window{44, 0},   // inbox
    Window{45, 5},   // race: classifications
    Window{46, 0},   // money exchange
    Window{47, 0},   // tokens
    Window{49, 0},   // settings
    Window{50, 24},  // card opened from the standings
    Window{51, 50},  // talks opened from that card
    Window{52, 26},  // talks opened from a card of another team's squad
};

}  // namespace

int windowBehind(int window) {
    const auto found =
        std::find_if(windows.begin(), windows.end(), [&](const Window& each) { return each.id == window; });
    if (found == windows.end()) throw Failure("There is no window " + QString::number(window));
    return found->back;
}
