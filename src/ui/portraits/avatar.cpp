/*
 * Builds a figure from overlays stacked in numbered places. The constructor creates the places and
 * the layers that stay, namely skin, eyebrows and underwear. dress() then recolours skin and
 * eyebrows and replaces beard, hair and clothes according to a FaceLook. It removes each kind
 * before adding it, so the same avatar can be dressed again and again without piling up layers.
 */
#include "avatar.h"

#include <algorithm>

namespace {

// By the group of a face text, and by its second and third digit
const char* const skinTones[5][10] = {
    {"f0c3a0", "e6b08a", "f6d2b6", "dca27a", "f3c9ac", "e9b794", "d89a70", "f8d9c2", "e2a983", "edbd9b"},
    {"7a4a30", "5a3524", "94603f", "6a3f2a", "482a1e", "a06b48", "835236", "52301f", "8b5839", "3f251b"},
    {"c98e62", "b57a50", "d9a277", "a46c45", "c28559", "e0ad84", "97613d", "bd8258", "d09868", "ac744b"},
    {"f0cba2", "e5bb8e", "f5d6b3", "ddb083", "eac398", "f2cfa9", "d7a877", "f7dbbc", "e1b588", "edc69d"},
    {"c48a5e", "d6a073", "ac744c", "b98056", "cb9367", "a16b45", "e0ae80", "b47a50", "d19a6c", "98623f"}};
const char* const hairTones[5][10] = {
    {"3b2618", "6b4426", "9b6d3c", "d0a35c", "a8522a", "241913", "e3c384", "7d3a20", "57381f", "8a8580"},
    {"1b1513", "261b17", "33231b", "17120f", "4a2f20", "201815", "2a1d18", "15110f", "3c2a20", "8c8784"},
    {"1e1613", "2d1e16", "422b1c", "17120f", "573822", "241a15", "35241a", "6d4727", "1a1411", "8d8884"},
    {"17141a", "221b1b", "2e221e", "131116", "4a3224", "1d181c", "282020", "6a4428", "19161a", "8b888a"},
    {"171214", "221a18", "2d201a", "120f11", "3f2a1e", "1c1615", "271d1a", "5a3b26", "181313", "8b8786"}};
// A negative digit takes the first tone.
QColor tone(const char* const (&tones)[10], int digit) { return '#' + QString(tones[std::max(0, digit)]); }

/// Where the hair of a style belongs. Men without a style are bald.
int placeOfHair(int style, bool isWomens) {
    constexpr int styles = 9;
    // Styles 1 to 9 use the nine places from firstHair on, and women's hair without a style the
    // one after them; -1 means no hair.
    if (style > 0) return Avatar::firstHair + style - 1;
    return isWomens ? Avatar::firstHair + styles : -1;
}

}  // namespace

Avatar::Avatar() {
    for (int place = 0; place < places; ++place) SetSlot(place);
    AddOverlay(head, {Overlay::skin});
    AddOverlay(head, {Overlay::eyebrows, Qt::black});
    // dress() never addresses hands, legs or feet itself, so their look depends on this link to
    // the torso.
    for (const int place : {hands, legs, feet}) LinkOverlay(place, torso);
    AddOverlay(torso, {Overlay::skin});
    AddOverlay(torso, {Overlay::underwear, Qt::white});
}

void Avatar::RemoveOverlay(int place, Overlay::Kind kind) {
    slots_.at(place)->removeIf([kind](const Overlay& overlay) { return overlay.kind == kind; });
}

// Changes only layers that exist; a kind that is absent is not added.
void Avatar::ColorOverlay(int place, Overlay::Kind kind, const QColor& color) {
    for (Overlay& overlay : *slots_.at(place)) {
        if (overlay.kind == kind) overlay.color = color;
    }
}

Overlay Avatar::overlay(int place, Overlay::Kind kind) const {
    // The iterators can be compared only because overlays() refers to the same list in both calls.
    const auto found = std::ranges::find(overlays(place), kind, &Overlay::kind);
    return found == overlays(place).end() ? Overlay{kind} : *found;
}

int Avatar::hairStyle() const {
    // dress() empties all the hair places before it fills one, so the first one in use decides.
    // The result 0 can mean bald or women's hair without a style.
    for (int place = firstHair; place < places; ++place) {
        if (!overlays(place).isEmpty()) return overlays(place).first().shape;
    }
    return 0;
}

void Avatar::dress(const FaceLook& look) {
    // A valid colour in the look goes before the tone that its digits would choose.
    const QColor skin = look.skin.isValid() ? look.skin : tone(skinTones[look.group()], look.digit(1));
    const QColor hair = look.hair.isValid() ? look.hair : tone(hairTones[look.group()], look.digit(2));
    for (const int place : {head, torso}) ColorOverlay(place, Overlay::skin, skin);
    ColorOverlay(head, Overlay::eyebrows, hair);

    constexpr int beards = 5;
    // Digits above 5 all give beard 5; 0 and below give none.
    const int beard = std::clamp(look.digit(4), 0, beards);
    RemoveOverlay(head, Overlay::beard);
    if (beard > 0 && (look.sex == 0 || look.styles == Styles::mensHairAndBeard))
        AddOverlay(head, {Overlay::beard, hair, beard});

    const int style = std::max(0, look.digit(3));
    // The last look may have used another place, so all of them are cleared.
    for (int place = firstHair; place < places; ++place) RemoveOverlay(place, Overlay::hair);
    const int place = placeOfHair(style, look.sex == 1 && look.styles == Styles::womens);
    if (place >= 0) AddOverlay(place, {Overlay::hair, hair, style});

    for (const Overlay::Kind kind :
         {Overlay::cloth, Overlay::jerseyPattern, Overlay::poloCollar, Overlay::teeLogo})
        RemoveOverlay(torso, kind);
    AddOverlay(torso, {Overlay::cloth, look.kit.first});
    // look.dress is the index, so this order must match the values of its enumeration.
    constexpr std::array tops = {Overlay::jerseyPattern, Overlay::poloCollar, Overlay::teeLogo};
    AddOverlay(torso, {tops[static_cast<size_t>(look.dress)], look.kit.second, look.kit.pattern});
}
