/*
 * Works out what riders and team cars wear from stored colours, race codes and faces.
 * Classification jerseys come from a fixed table and are laid over a copy of the team's kit, car
 * colours are taken from the kit itself, and a face is packed into integers of colour bits and
 * flags.
 */
#include "race_kits.h"

#include "avatar.h"
#include "kit_patterns.h"

#include <algorithm>
#include <array>

namespace {

struct JerseyLook {
    int pattern;
    const char *color, *color2;
};
struct JerseyRow {
    int raceCode;  // 0: any other race
    // Indexed by the value of `RaceJersey`, so the columns have to follow the order of that enum.
    std::array<JerseyLook, 4> looks;
};

constexpr int plain = KitPatterns::plain, dots = KitPatterns::dots;
constexpr std::array jerseyRows = {
    //               leader                       mountain                     points young
    JerseyRow{32,
              {{{plain, "FF56EE", "FF56EE"},
                {plain, "005DFF", "005DFF"},
                {plain, "E70EFF", "E70EFF"},
                {plain, "FFFFFF", "FFFFFF"}}}},
    JerseyRow{58,
              {{{plain, "FF0018", "FF0018"},
                {dots, "FFFFFF", "005DFF"},
                {plain, "32E100", "32E100"},
                {plain, "FFFFFF", "FFFFFF"}}}},
    JerseyRow{45,
              {{{plain, "FDEE0D", "FDEE0D"},
                {dots, "FFFFFF", "FF0018"},
                {plain, "32E100", "32E100"},
                {plain, "FFFFFF", "FFFFFF"}}}},
    JerseyRow{0,
              {{{plain, "FDEE0D", "FDEE0D"},
                {plain, "FF0018", "FF0018"},
                {plain, "32E100", "32E100"},
                {plain, "FFFFFF", "FFFFFF"}}}},
};

}  // namespace

PictureKit jerseyKit(RaceJersey jersey, int raceCode, const PictureKit& team) {
    // The row for code 0 must stay last, as `back()` serves races without a row. The mountain
    // jersey has dots, FFFFFF and FF0018, in race 45, but is plain FF0018 in race 7.
    const auto* row = std::ranges::find(jerseyRows, raceCode, &JerseyRow::raceCode);
    const JerseyLook& look =
        (row == jerseyRows.end() ? jerseyRows.back() : *row).looks[static_cast<size_t>(jersey)];
    PictureKit kit = team;
    kit.jersey = look.pattern;
    kit.jerseyColor = look.color;
    kit.jerseyColor2 = look.color2;
    return kit;
}

TeamPaint teamPaint(const PictureKit& kit) {
    // A band in the jersey's only colour would not show, so it then takes that of the shorts.
    // "ff0018" and "FF0018" count as the same.
    const bool isPlain = kit.jerseyColor2.compare(kit.jerseyColor, Qt::CaseInsensitive) == 0;
    return {QColor("#" + kit.jerseyColor), QColor("#" + (isPlain ? kit.shortsColor : kit.jerseyColor2))};
}

namespace {

/// The colour's parts side by side, the red one first.
int packed(const QColor& color, int bits) {
    const int most = (1 << bits) - 1;
    // Adding 127 rounds to the nearest step: with 4 bits, 128 becomes (128 × 15 + 127) / 255 = 8.
    const auto part = [&](int value) { return (value * most + 127) / 255; };
    return (part(color.red()) << (2 * bits)) + (part(color.green()) << bits) + part(color.blue());
}

}  // namespace

PictureFace pictureFace(const QString& face, bool isWoman) {
    if (face.isEmpty()) return {};
    // The hair colour fills bits 0 to 11, so the beard has bit 12, and the glasses, 0 to 2, have
    // bits 13 and 14.
    constexpr int bearded = 1 << 12, glasses = 1 << 13;
    constexpr std::array worn = {0, 1, 0, 2, 1};
    Avatar avatar;
    avatar.dress({.digits = face, .sex = isWoman ? 1 : 0});
    const QColor skin = avatar.overlay(Avatar::head, Overlay::skin).color;
    const bool isBald = !isWoman && avatar.hairStyle() == 0;
    const QColor hair = isBald ? skin : avatar.overlay(Avatar::head, Overlay::eyebrows).color;
    const bool hasBeard = avatar.overlay(Avatar::head, Overlay::beard).shape > 0;
    size_t habit = 0;  // the same in all his races
    // Characters that aren't digits count as 0. "1235" sums to 11, 11 % 5 is 1, and `worn[1]`
    // gives glasses of kind 1.
    for (const QChar digit : face) habit += static_cast<size_t>(std::max(0, digit.digitValue()));
    return {packed(skin, 5),
            packed(hair, 4) + (hasBeard ? bearded : 0) + glasses * worn[habit % worn.size()]};
}
