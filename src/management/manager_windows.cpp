#include "manager.h"

namespace {

constexpr std::array all = {
    Desk::Window{0, 0},    // home
    Desk::Window{1, 0},    // squad
    Desk::Window{2, 1},    // rider's card
    Desk::Window{3, 0},    // club
    Desk::Window{4, 0},    // calendar
    Desk::Window{5, 4},    // race
    Desk::Window{6, 0},    // training
    Desk::Window{7, 0},    // staff
    Desk::Window{8, 7},    // staff: hiring
    Desk::Window{9, 0},    // youth scouting
    Desk::Window{10, 0},   // finances
    Desk::Window{11, 0},   // sponsors
    Desk::Window{12, 11},  // sponsors: offers
    Desk::Window{13, 0},   // fan shop
    Desk::Window{14, 13},  // fan shop: production
    Desk::Window{15, 0},   // training camp
    Desk::Window{16, 15},  // training camp: riders
    Desk::Window{17, 15},  // training camp: place
    Desk::Window{18, 0},   // youth squad
    Desk::Window{19, 0},   // youth squad, after the card of another team's rider
    Desk::Window{20, 18},  // youth's card
    Desk::Window{21, 19},  // card of another team's rider, opened from anywhere else
    Desk::Window{22, 2},   // renewal
    Desk::Window{23, 0},   // vehicles
    Desk::Window{24, 0},   // standings
    Desk::Window{25, 24},  // another team's squad
    Desk::Window{26, 25},  // card opened there
    Desk::Window{28, 0},   // transfer market
    Desk::Window{29, 28},  // market: portfolio
    Desk::Window{30, 29},  // card opened there
    Desk::Window{31, 30},  // talks opened from that card
    Desk::Window{32, 28},  // market: search
    Desk::Window{33, 32},  // market: results
    Desk::Window{34, 33},  // card opened there
    Desk::Window{35, 34},  // talks opened from that card
    Desk::Window{36, 0},   // bikes
    Desk::Window{38, 0},   // way to the start: stage
    Desk::Window{39, 38},  // way to the start: riders
    Desk::Window{40, 39},  // way to the start: staff and vehicles
    Desk::Window{41, 40},  // way to the start: bikes
    Desk::Window{42, 41},  // way to the start: strategy
    Desk::Window{43, 42},  // way to the start: bonuses
    Desk::Window{44, 0},   // inbox
    Desk::Window{45, 5},   // race: classifications
    Desk::Window{46, 0},   // money exchange
    Desk::Window{47, 0},   // tokens
    Desk::Window{49, 0},   // settings
    Desk::Window{50, 24},  // card opened from the standings
    Desk::Window{51, 50},  // talks opened from that card
    Desk::Window{52, 26},  // talks opened from a card of another team's squad
};

}  // namespace

std::span<const Desk::Window> Manager::windows() const { return all; }
