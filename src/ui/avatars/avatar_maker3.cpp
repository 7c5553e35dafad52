/*
 * Draws riders in their kits, either a whole list or one alone, and lets only one drawing run at a
 * time. `batch` and `single` are coroutines that look at `locked` every 0.1 s, take it, and give
 * it back when they end. Both go through `look`, which completes the face text and remembers the
 * last one of a known race.
 */
#include "avatar_maker3.h"

#include "call_names.h"
#include "engine.h"
#include "face_pictures.h"
#include "kit_patterns.h"
#include "log.h"
#include "standing_rider.h"

#include <QScopeGuard>

#include <array>

namespace {

constexpr std::array raceLabels = {"Cau", "Afr", "Mest", "Asi", "Asi2"};
constexpr double turn = 0.1;  // s between two looks at whether it is one's turn

/// 1 to 5, or 0 for what is no race.
int raceOf(const QString& face) {
    const int race = face.isEmpty() ? 0 : face[0].digitValue();
    return race >= 1 && race <= static_cast<int>(raceLabels.size()) ? race : 0;
}

}  // namespace

void AvatarMaker3::Data(bool miEquipo, const QColor& color1, const QColor& color2, int maillot) {
    run(batch(miEquipo, {maillot, color2, color1}));
}

void AvatarMaker3::TakeGeneralShot(const QString& currentCyclist, const QColor& mallot1,
                                   const QColor& mallot2, const QColor& cullote1, const QColor& cullote2,
                                   int tipoMallot, int tipoCullote) {
    constexpr int callers = 9;
    Log::write("LLamado desde: " + callerNames().mid(1, callers).join(" -> "));
    // Numbers outside 1 to `patterns` - 1 fall back to 0.
    const auto known = [](int pattern, int patterns) {
        return pattern > 0 && pattern < patterns ? pattern : 0;
    };
    run(single(currentCyclist, {known(tipoMallot, KitPatterns::jerseys), mallot1, mallot2},
               known(tipoCullote, KitPatterns::shorts), cullote1, cullote2));
}

void AvatarMaker3::Go() {
    const QColor yellow(255, 235, 4);
    TakeGeneralShot("122436391281438336525539247", yellow, Qt::black, yellow, Qt::black, 2, 3);
}

void AvatarMaker3::Reload() {
    Log::write("Reload");
    engine().loadScene(engine().scene());
}

Task AvatarMaker3::batch(bool miEquipo, KitLook kit) {
    while (locked) co_await seconds(turn);
    // Nothing is awaited between the end of the wait and this line, so no other coroutine of the
    // thread can take the lock first.
    locked = true;
    const auto release = qScopeGuard([this] { locked = false; });
    const Portrait portrait = [this, kit](const QString& face) {
        return faceAddress(look(face, kit, Styles::mensHair));
    };
    co_await drawAll(miEquipo, portrait);
}

// The arguments come by value, since the coroutine may still wait its turn after the caller's have
// gone.
Task AvatarMaker3::single(QString face, KitLook kit, int shorts, QColor shorts1, QColor shorts2) {
    constexpr double shown = 0.3;  // s
    while (locked) co_await seconds(turn);
    locked = true;
    const auto release = qScopeGuard([this] { locked = false; });
    if (const int race = raceOf(face)) Log::write(raceLabels[race - 1]);
    drawAlone(StandingRider{look(face, kit, Styles::mensHairAndBeard), shorts, {shorts1, shorts2}}.address());
    // Still under the lock, so the next drawing can't replace the picture for 0.3 s.
    co_await seconds(shown);
}

/// What is no race keeps the colours and the eyes of who was drawn before.
FaceLook AvatarMaker3::look(const QString& face, const KitLook& kit, Styles styles) {
    // Short texts are filled up with 5s and long ones cut, so that the pieces put together below
    // keep the length: of N digits, 3 + (N - 4) + 1 = N.
    QString digits = face.leftJustified(known_.size(), '5', true);
    if (raceOf(digits))
        known_ = digits;
    else
        digits = known_.left(3) + digits.mid(3, known_.size() - 4) + known_.back();
    drawBodyMass(40, 49);
    return {.digits = digits, .sex = 1, .kit = kit, .styles = styles, .bodyMass = bodyMass};
}
