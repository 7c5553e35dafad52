/*
 * Turns a career rider's skills into the league's ratings. The table `ratings` names for each
 * rated field up to four skills with their weights; `ratedForLeague` walks through it, adds up the
 * products and rounds each sum once at the end. Average, `Spec` and country bypass the table.
 */
#include "rider_rating.h"

#include "numbers.h"
#include "rider_records.h"

#include <array>

namespace {

// A null `skill` marks an unused place: rows with fewer than four shares leave the rest of the
// array zeroed.
struct Share {
    float StatItem::*skill;
    float weight;
};

// Summed up in this order, in single precision
using It = StatItem;
// The weights of each row add up to 1, so a rating stays on the scale of the skills. With `Llano`
// 70, `Descenso` 80 and `Explosividad` 60, `Mult0` is 21 + 48 + 6 = 75. Another order of the
// shares can change a sum's last bit, and with it the rounding near a half.
constexpr struct {
    int LeagueRider::*value;
    std::array<Share, 4> shares;
} ratings[] = {
    {&LeagueRider::Mult0, {{{&It::Llano, 0.3F}, {&It::Descenso, 0.6F}, {&It::Explosividad, 0.1F}}}},
    {&LeagueRider::Mult1, {{{&It::Llano, 0.4F}, {&It::Descenso, 0.5F}, {&It::Paves, 0.1F}}}},
    {&LeagueRider::Mult2, {{{&It::Paves, 0.2F}, {&It::Llano, 0.6F}, {&It::Resistencia, 0.2F}}}},
    {&LeagueRider::Mult3,
     {{{&It::MediaMontana, 0.2F}, {&It::Llano, 0.5F}, {&It::Resistencia, 0.2F}, {&It::AltaMontana, 0.1F}}}},
    {&LeagueRider::Mult4,
     {{{&It::Recuperacion, 0.1F},
       {&It::Resistencia, 0.1F},
       {&It::MediaMontana, 0.2F},
       {&It::AltaMontana, 0.6F}}}},
    {&LeagueRider::Mult5,
     {{{&It::Recuperacion, 0.1F},
       {&It::Resistencia, 0.1F},
       {&It::MediaMontana, 0.1F},
       {&It::AltaMontana, 0.7F}}}},
    {&LeagueRider::Sprint, {{{&It::Sprint, 0.7F}, {&It::Llano, 0.1F}, {&It::Explosividad, 0.2F}}}},
    {&LeagueRider::Mountain,
     {{{&It::AltaMontana, 0.3F}, {&It::MediaMontana, 0.3F}, {&It::Explosividad, 0.2F}, {&It::Sprint, 0.2F}}}},
    {&LeagueRider::Launcher, {{{&It::Sprint, 0.4F}, {&It::Llano, 0.3F}, {&It::Explosividad, 0.3F}}}},
    {&LeagueRider::Explosiveness, {{{&It::Explosividad, 1}}}},
};

// Widening to double is exact, so what gets rounded is the very sum in single precision.
int rounded(float value) { return static_cast<int>(Numbers::roundHalfEven(static_cast<double>(value))); }

}  // namespace

LeagueRider ratedForLeague(const RiderItem& rider) {
    LeagueRider rated{.LocalRiderCode = rider.RiderCode, .Name = rider.Name, .Surname = rider.Surname};
    for (const auto& [value, shares] : ratings) {
        float sum = 0;
        for (const Share& share : shares) {
            // Reading through a null member pointer would be undefined, so unused places are
            // passed over.
            if (share.skill) sum += rider.Stats.*share.skill * share.weight;
        }
        rated.*value = rounded(sum);
    }
    rated.Average = rounded(rider.Average);
    rated.Spec = rider.Spec;
    rated.Country = rider.Country;
    return rated;
}
