/*
 * Holds the kit that is being designed: two patterns and four colours, loaded from a team and
 * stored back as numbers and text. `show` chooses which colour `pickAt` then sets from the chart;
 * the other edits change the fields directly. `changed` tells the views of edits, while
 * `pickChanged` and `ridersChanged` cover the current pick and the riders who wear the kit.
 */
#include "kit_design.h"

#include "club_records.h"
#include "guard.h"
#include "kit_color.h"
#include "kit_patterns.h"
#include "log.h"
#include "pictures.h"
#include "save_records.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace {

constexpr int chartSize = 256;  // steps across the chart, and down

const QImage& pickerTexture() {
    // Drawn once, at the first use, and kept; `pickAt` reads single pixels from it.
    static const QImage chart = Pictures::colorChart({}, {chartSize, chartSize});
    return chart;
}

/// Grey if nobody can read it.
QColor storedColor(const QString& digits) {
    QColor color = Qt::gray;
    // `color` is set only once `Parse` has returned, so a Failure leaves the grey.
    guarded([] { return "A kit's colour"; }, [&] { color = KitColor::Parse(digits); });
    return color;
}

}  // namespace

void KitDesign::show(int pick) {
    currentPick = static_cast<Pick>(pick);
    emit pickChanged();
}

void KitDesign::ShowPickerMaillot(int type) { show(type); }
void KitDesign::ShowPickerCulotte(int type) { show(type); }

QColor* KitDesign::picked() {
    switch (currentPick) {
        case Jersey1:
            return &maillot1;
        case Jersey2:
            return &maillot2;
        case Shorts1:
            return &culote1;
        case Shorts2:
            return &culote2;
        default:
            return nullptr;
    }
}

void KitDesign::pickAt(double x, double y) {
    QColor* color = picked();
    // `floor` keeps a point just left of the chart outside: -0.001 gives -1, where a plain cast
    // gives 0. 0.5 becomes 128, and 1.0 becomes 256, which is outside too.
    const QPoint point(static_cast<int>(std::floor(x * chartSize)),
                       static_cast<int>(std::floor(y * chartSize)));
    if (!color || !pickerTexture().valid(point)) return;
    *color = pickerTexture().pixelColor(point);
    emit changed();
}

void KitDesign::endPick() { show(NoColor); }

void KitDesign::turnJersey(int pattern) { turn(mStyle_, pattern, KitPatterns::jerseys); }
void KitDesign::turnShorts(int pattern) { turn(cStyle_, pattern, KitPatterns::shorts); }

void KitDesign::turn(int& style, int pattern, int patterns) {
    // Clamped to a pattern that exists: of five, 7 becomes 4 and -1 becomes 0.
    if (std::exchange(style, std::clamp(pattern, 0, patterns - 1)) != style) emit changed();
}

void KitDesign::CopyMaillot() {
    // Colours only; the pattern of the shorts stays.
    culote1 = maillot1;
    culote2 = maillot2;
    emit changed();
}

void KitDesign::CopyCulotte() {
    maillot1 = culote1;
    maillot2 = culote2;
    emit changed();
}

void KitDesign::SwitchMaillot() {
    Log::write("switchMaillot");
    std::swap(maillot1, maillot2);
    emit changed();
}

void KitDesign::SwitchCulotte() {
    Log::write("switchCulotte");
    std::swap(culote1, culote2);
    emit changed();
}

void KitDesign::load(const TeamItem& team) {
    maillot1 = storedColor(team.M1);
    maillot2 = storedColor(team.M2);
    culote1 = storedColor(team.C1);
    culote2 = storedColor(team.C2);
    turnJersey(team.Maillot);
    turnShorts(team.Culotte);
    emit changed();  // the colours, too
}

void KitDesign::wornBy(QList<RiderItem> squad, int sex) {
    constexpr int shown = 7;
    // `squad` is a copy, so the caller's order stays; riders with equal averages keep theirs.
    std::stable_sort(squad.begin(), squad.end(),
                     [](const RiderItem& a, const RiderItem& b) { return a.Average > b.Average; });
    riders_.clear();
    for (const RiderItem& rider : squad.mid(0, shown))
        riders_.append(QString("%1/%2/%3").arg(rider.Face).arg(sex).arg(rider.Age));
    emit ridersChanged();
}

bool KitDesign::isLike(const KitDesign& other) const {
    const auto looks = [](const KitDesign& kit) {
        // Compares the colours as they are stored, so a difference that is lost in the six digits
        // doesn't count; the current pick and the riders don't either.
        return std::tuple(kit.mStyle_, kit.cStyle_, kit.maillot1Text(), kit.maillot2Text(), kit.culote1Text(),
                          kit.culote2Text());
    };
    return looks(*this) == looks(other);
}

void KitDesign::storeInto(TeamData& team) const {
    team.mStyle = mStyle_;
    team.cStyle = cStyle_;
    team.mColor1 = maillot1Text();
    team.mColor2 = maillot2Text();
    team.cColor1 = culote1Text();
    team.cColor2 = culote2Text();
}

void KitDesign::storeInto(TeamItem& team) const {
    team.Maillot = mStyle_;
    team.Culotte = cStyle_;
    team.M1 = maillot1Text();
    team.M2 = maillot2Text();
    team.C1 = culote1Text();
    team.C2 = culote2Text();
}

// Six upper-case digits, which `storedColor` can read back.
QString KitDesign::maillot1Text() const { return KitColor::ColorToHexidecimal(maillot1); }
QString KitDesign::maillot2Text() const { return KitColor::ColorToHexidecimal(maillot2); }
QString KitDesign::culote1Text() const { return KitColor::ColorToHexidecimal(culote1); }
QString KitDesign::culote2Text() const { return KitColor::ColorToHexidecimal(culote2); }

#include "moc_kit_design.cpp"
