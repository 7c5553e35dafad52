#include "manager_control.h"

namespace {

constexpr std::array all = {
    Desk::Window{0, 0},         // home
    Desk::Window{1, 0},         // squad
    Desk::Window{11, 1},        // rider's card
    Desk::Window{12, 11},       // renewal
    Desk::Window{2, 0},         // staff
    Desk::Window{22, 2},        // staff: hiring
    Desk::Window{3, 0},         // training camp
    Desk::Window{31, 3},        // training camp: place
    Desk::Window{32, 3},        // training camp: riders
    Desk::Window{4, 0},         // bikes
    Desk::Window{41, 4},        // bikes: makers
    Desk::Window{42, 4},        // bikes: research
    Desk::Window{46, 0},        // money exchange
    Desk::Window{47, 0},        // tokens
    Desk::Window{5, 0},         // vehicles
    Desk::Window{51, 5},        // vehicles: ranges
    Desk::Window{6, 0},         // finances
    Desk::Window{7, 0},         // sponsors
    Desk::Window{71, 7},        // sponsors: offers
    Desk::Window{8, 0},         // fan shop
    Desk::Window{81, 8},        // fan shop: production
    Desk::Window{9, 0},         // club
    Desk::Window{93, 9},        // another team's squad
    Desk::Window{931, 93},      // card opened there
    Desk::Window{94, 0},        // card of another team's rider, opened from anywhere else
    Desk::Window{95, 94},       // talks opened from a card
    Desk::Window{110, 0},       // calendar
    Desk::Window{111, 0},       // youth squad
    Desk::Window{1111, 111},    // youth's card
    Desk::Window{112, 0},       // scouting
    Desk::Window{113, 0},       // transfer market
    Desk::Window{1131, 113},    // market: shortlist
    Desk::Window{11311, 1131},  // card opened there
    Desk::Window{1132, 113},    // market: search
    Desk::Window{1133, 113},    // market: reserve riders
    Desk::Window{11331, 1133},  // card opened there
    Desk::Window{1144, 1132},   // market: results
    Desk::Window{1145, 1144},   // card opened there
    Desk::Window{114, 0},       // next season's squad
    Desk::Window{115, 0},       // inbox
    Desk::Window{120, 110},     // race
    Desk::Window{121, 120},     // race: classifications
    Desk::Window{130, 0},       // rankings
    Desk::Window{140, 0},       // settings
    Desk::Window{150, 0},       // milestones
};

}  // namespace

std::span<const Desk::Window> ManagerControl::windows() const { return all; }
