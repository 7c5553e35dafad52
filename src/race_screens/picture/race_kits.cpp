#include "race_kits.h"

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
    const bool isPlain = kit.jerseyColor2.compare(kit.jerseyColor, Qt::CaseInsensitive) == 0;
    return {QColor("#" + kit.jerseyColor), QColor("#" + (isPlain ? kit.shortsColor : kit.jerseyColor2))};
}

quint8 skinOf(const QString& face) {
    constexpr std::array<quint8, 6> skins = {0, 0, 1, 2, 3, 3};  // by its first digit
    const auto tone = static_cast<size_t>(face.left(1).toInt());
    return tone < skins.size() ? skins[tone] : 0;
}
