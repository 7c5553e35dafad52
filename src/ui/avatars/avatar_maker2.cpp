/*
 * Makes up short face texts digit by digit and turns them into picture addresses.
 * `GenerateFaceData` draws race, skin and hair colour first, then one digit for each entry of
 * `digitsAfterColors`; `portrait` reads the same places back and builds the longer text that
 * `faceAddress` takes. `race_` carries over from one portrait to the next, so the result for a
 * text of unknown race depends on who was drawn before.
 */
#include "avatar_maker2.h"

#include "engine.h"
#include "face_pictures.h"
#include "kit_color.h"
#include "log.h"
#include "preferences.h"
#include "random.h"

#include <array>

namespace {

// Indexed by digits of the face text
const QList<QColor> skinColor = {"#f0c3a0", "#e6b08a", "#f6d2b6", "#f0cba2", "#e5bb8e",
                                 "#ddb083", "#7a4a30", "#5a3524", "#94603f", "#c98e62"};
const QList<QColor> hairCaucasian = {"#3b2618", "#6b4426", "#9b6d3c", "#d0a35c", "#a8522a", "#241913"};
const QList<QColor> hairAsian = {"#17141a", "#221b1b", "#2e221e", "#4a3224"};
const QList<QColor> hairAfrican = {"#1b1513", "#261b17", "#33231b", "#4a2f20"};

// An entry's index in `races` is the first digit of a short face text less 1.
struct Race {
    const QList<QColor>& hair;
    char group;        // of the long face texts, whose eyes and lips it has
    const char* eyes;  // their last two digits: how they are turned, and how far open
};
const std::array<Race, 3> races = {
    {{hairCaucasian, '1', "47"}, {hairAsian, '4', "75"}, {hairAfrican, '2', "47"}}};

struct Digit {
    int least, most;
};
constexpr std::array<Digit, 22> digitsAfterColors = {{
    {0, 6}, {0, 4},          // hair, beard
    {2, 7}, {1, 8},          // width of the head, mandible
    {0, 9}, {2, 7}, {0, 9},  // chin: place, size, how far out
    {0, 9}, {2, 7},          // cheeks: place, size
    {0, 9}, {2, 8}, {2, 8},  // ears: place, turn, size
    {0, 9}, {2, 8}, {2, 8}, {0, 9},
    {2, 7}, {1, 6}, {1, 8},  // nose: curve, flatness, tilt, place, how far out, size, width
    {2, 7}, {0, 9}, {2, 7},  // mouth, jaws: place, size
}};

QString draw(Digit digit) { return QString::number(Random::source().between(digit.least, digit.most)); }

}  // namespace

void AvatarMaker2::wake() {
    const Preferences& settings = engine().preferences();
    if (!settings.has("M1")) return;
    guarded([] { return "The T-shirt's colours"; },
            [&] {
                // Both texts are parsed before `c1_` is set, so an exception from either leaves
                // both colours as they were.
                const QColor tee = Parse(settings.text("M1"));
                c2_ = Parse(settings.text("M2"));
                c1_ = tee;
            });
}

void AvatarMaker2::Data(bool miEquipo, const QColor& color1, const QColor& color2) {
    c1_ = color1;
    c2_ = color2;
    // The lambda copies the colours, because the batch goes on over later frames, when the
    // caller's may be gone.
    run(drawAll(miEquipo, [=, this](const QString& face) { return portrait(face, color1, color2); }));
}

void AvatarMaker2::TakeGeneralShot(const QString& currentCyclist, const QColor& color1,
                                   const QColor& color2) {
    drawAlone(portrait(currentCyclist, color1, color2));
}

QString AvatarMaker2::GenerateFaceData(int raceType) {
    QString face = raceType == 0   ? GenerateCaucasian()
                   : raceType == 1 ? GenerateAsian()
                   : raceType == 2 ? GenerateAfrican()
                                   : QString();
    Log::write(face);
    for (const Digit& digit : digitsAfterColors) face += draw(digit);
    return face;
}

QString AvatarMaker2::GenerateCaucasian() {
    // Drawn in a statement of its own, since the operands of `+` have no fixed order of
    // evaluation, and the sequence of random draws would be left open.
    const QString skin = draw({0, 2});
    return '1' + skin + draw({0, 5});
}

QString AvatarMaker2::GenerateAsian() {
    // 3 to 5 are places in `skinColor`; 0 to 3 below are the four colours of `hairAsian`.
    const QString skin = draw({3, 5});
    return '2' + skin + draw({0, 3});
}

QString AvatarMaker2::GenerateAfrican() {
    const QString skin = draw({6, 8});
    return '3' + skin + draw({0, 3});
}

QColor AvatarMaker2::Parse(const QString& hexstring) {
    return KitColor::Parse(hexstring, "Error parsing color");
}

QString AvatarMaker2::portrait(const QString& face, const QColor& tee, const QColor& logo) {
    // A missing digit, or a character that is none, gives -1; as an index for `value` that yields
    // an invalid colour.
    const auto digit = [&](int i) { return i < face.size() ? face[i].digitValue() : -1; };
    const int race = digit(0);
    const bool isKnown = race >= 1 && race <= static_cast<int>(races.size());
    if (isKnown) race_ = race;
    const Race& look = races[race_ - 1];
    const QColor hair = isKnown ? look.hair.value(digit(2)) : Random::source().oneOf(hairCaucasian);
    drawBodyMass(10, 49);

    constexpr int hairStyles = 6, beards = 4;
    // Styles above 6 and missing ones become 0, while a beard above 4 becomes 4.
    const int style = digit(3) <= hairStyles ? std::max(digit(3), 0) : 0;
    const int beard = std::clamp(digit(4), 0, beards);
    // 27 digits from 25: a short text that begins with 24130 gives 4, 41, 3, 0, its 20 shapes and
    // 75.
    return faceAddress({.digits = look.group + face.mid(1, 2) + QString::number(style) +
                                  QString::number(beard) + face.mid(5, 20) + look.eyes,
                        .kit = {0, tee, logo},
                        .dress = Dress::tee,
                        .skin = skinColor.value(digit(1)),
                        .hair = hair,
                        .bodyMass = bodyMass});
}
