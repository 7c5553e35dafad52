// Men's hair that grows in tight coils.

#include "barber.h"

namespace Faces::Hair {

namespace {

/// It recedes with the years.
class MensCoils : public Barber {
public:
    using Barber::Barber;

    // A digit outside 0 to 9 is clamped, but the variant must be 0 or 1, as it is used as an index
    // unchecked. Where both columns name the same method, that method asks `isSecond` itself. The
    // parts pile up in `out`, so cut once per object.
    Hair cut() {
        using Cut = void (MensCoils::*)();
        // By the digit of the face text; each has two
        static constexpr Cut cuts[10][2] = {
            {&MensCoils::shaven, &MensCoils::shaven},
            {&MensCoils::afro, &MensCoils::shortAfro},
            {&MensCoils::cornrowsBehind, &MensCoils::cornrowsBehind},
            {&MensCoils::twistsOnTop, &MensCoils::twistsOnTop},
            {&MensCoils::clipped, &MensCoils::closeCornrows},
            {&MensCoils::longLocs, &MensCoils::longLocs},
            {&MensCoils::highTop, &MensCoils::coilsOnTop},
            {&MensCoils::fade, &MensCoils::fade},
            {&MensCoils::veryShort, &MensCoils::veryShort},
            {&MensCoils::evenAndShort, &MensCoils::evenAndShort},
        };
        (this->*cuts[std::clamp(s.digit, 0, 9)][s.variant])();
        return out;
    }

private:
    // Starts after 36 and grows by 1 in eight years: 44 gives 1, and from about 55 it stays at
    // 2.4. `line` is made from it and must stay declared below.
    const double recede = s.age > 36 ? std::min(2.4, (s.age - 36) / 8.0) : 0;
    const Line line = hairline(-0.4, recede);

    // Doesn't use `line`, so this hairline is the same at any age. The first variant is fainter
    // and reaches further back at the corners.
    void shaven() { shaved(isSecond ? 0.45 : 0.12, hairline(1, isSecond ? 2.6 : 3.6)); }
    void afro() {
        nape(1);
        front(cap(7, 5.2, line, 4));
        // The first row of bumps breaks up the outer edge of the cap, and the smaller ones below
        // do the same for the hairline.
        bumps(out.front,
              {{-20.6, -4},
               {-24.4, -13},
               {-20, -26.5},
               {-9, -34.4},
               {3, -36.6},
               {14.6, -32.4},
               {22, -23},
               {24, -12},
               {20.8, -4}},
              2.5, 26);
        bumps(out.front, {{-14.6, -7}, {-12.2, -14.6}, {-4, -17.8}, {4, -18.2}, {11, -16.8}, {16, -10}}, 1.3,
              18);
        // Below 2.5, where curls become loose, so these are tight coils.
        out.curl = 1.4;
    }
    void shortAfro() {
        nape(1);
        front(cap(2.8, 1.8, line, 3));
        bumps(
            out.front,
            {{-20, -7}, {-20.4, -15}, {-14.4, -26}, {-4, -31}, {5, -31}, {14.4, -26}, {20, -16}, {20.4, -7}},
            1.6, 26);
        out.curl = 1.4;
    }
    void cornrowsBehind() {
        front(cap(0.8, 0.3, line, 3));
        cornrows(9, 3.2);
        // The second variant has a bun whose top, at -37.2, stands well above the cap, which ends
        // at -29.4. The first has six braids behind the near side of the neck.
        if (isSecond)
            bun(-1.5, -30.6, 6.6);
        else
            hanging({{-W, -14}, {-W + 3, -6}, {-10, 0}}, {{-W - 6.4, 18}, {-W - 3, 24}, {-12, 26}}, 6, 3);
    }
    void twistsOnTop() {
        shaved(0.8, line);
        topOnly(0.8);
        // Three rings of 9, 8 and 7 twists, each higher than the one before and more strongly
        // arched. In the middle, the lowest lies at about -18.4 and the highest at about -30.
        for (int ring = 0; ring < 3; ++ring)
            for (int i = 0; i < 9 - ring; ++i) {
                const double t = (i + 0.5) / (9 - ring), x = -15 + 32 * t + ring * 0.4,
                             y = -14.4 - 4.4 * ring - 6.6 * std::sin(3.1416 * t) * (0.6 + 0.22 * ring);
                // Twists lean away from x = 1, more so the further out they are. In the first
                // variant, the lowest ring falls onto the forehead (3.8 down) and the others stand
                // up; in the second, all stand.
                const double dx = (x - 1) * 0.14, dy = isSecond ? -3.6 : (ring == 0 ? 3.8 : -2.6);
                out.braids.append({{{x, y}, {x + dx * 0.6, y + dy * 0.5}, {x + dx + 0.5, y + dy}}, 3.1, 2.3});
            }
        out.curl = 1.4;
    }
    void clipped() { shaved(0.95, line, 3.6); }
    void closeCornrows() {
        front(cap(0.7, 0.3, line, 3));
        cornrows(10, 2.5);
    }
    void longLocs() {
        // These go to the braids behind the head, from one side to the other. The front then gets
        // either rows along the skull or locs hanging beside the face.
        hanging({{-W, -12}, {0, -20}, {W, -12}}, {{-W - 5, 30}, {0, 34}, {W + 4, 30}}, 17, 3.1);
        front(cap(1.8, 1.2, line, 2));
        if (isSecond)
            cornrows(9, 3.2);
        else
            curtains(14, 5, 3);
    }
    void highTop() {
        shaved(0.72, line);
        // A fixed outline, nearly flat on top: age moves just the hairline of the shaved sides.
        // The two corners at the temples keep the lower edge sharp where it meets them.
        front({{-14.2, -11.6, true},
               {-16, -17},
               {-16.2, -27},
               {-14.4, -35.4},
               {-6, -38.2},
               {4, -38.8},
               {13, -37},
               {17.2, -30},
               {17.6, -19},
               {16.2, -11.6, true},
               {14.4, -14.8},
               {9.8, -17.8},
               {3.2, -18.4},
               {-4, -17.9},
               {-10.4, -16}});
        bumps(out.front,
              {{-16, -14}, {-16.4, -28}, {-13.4, -35.8}, {2, -38.4}, {14.6, -35.6}, {17.4, -26}, {17.4, -14}},
              1.2, 34);
        out.curl = 1.4;
    }
    void coilsOnTop() {
        shaved(0.72, line);
        topOnly(0);
        // Large bumps along the top and smaller ones above the forehead, on a base without extra
        // height.
        bumps(out.front,
              {{-15.2, -15}, {-13.6, -24.6}, {-4, -30.4}, {7, -30.6}, {15.2, -24.8}, {16.8, -15.4}}, 2.2, 18);
        bumps(out.front, {{-12.4, -14.6}, {-6, -16.6}, {2, -16.6}, {9, -16.6}, {14.6, -13.6}}, 1.7, 13);
        out.curl = 2;
    }
    void fade() {
        shaved(0.7, line);
        front({{-14.2, -12, true},
               {-16.6, -16},
               {-15.6, -22.4},
               {-10, -28},
               {-3, -30.2},
               {5, -30.4},
               {12, -27.6},
               {16.8, -21},
               {17.4, -15},
               {16.2, -11, true},
               {14.6, -14.6},
               {9.8, -17.6},
               {3.2, -18.2},
               {-4, -17.8},
               {-10.4, -16}});
        bumps(out.front, {{-16, -15}, {-14.6, -23.6}, {-5, -29.8}, {6, -30}, {15, -24}, {17, -15}}, 1.1, 28);
        out.curl = 1.4;
        // A strip about one unit high at the near temple, within the shaved area and in the same
        // path. The winding rule that `Barber` sets is for front and back, not for this path.
        if (isSecond) addSmooth(out.shaved, {{-19, -9.2}, {-14, -10.6}, {-14, -9.8}, {-19, -8.3}}, true);
    }
    // Shaved all over, without any hair in `out.front`; the second variant is the fainter one.
    void veryShort() { shaved(isSecond ? 0.68 : 0.88, line, 3); }
    void evenAndShort() {
        nape(0.3);
        // The second variant has its hairline 1 unit higher and 2.4 more at the corners, on top of
        // what age takes: at 44 that makes 3.4.
        front(cap(1.4, 0.8, hairline(-0.4 + isSecond, recede + (isSecond ? 2.4 : 0)), 3));
        bumps(out.front,
              {{-19.8, -7.6},
               {-19.6, -15},
               {-13.4, -25.4},
               {-4, -29.6},
               {5, -29.6},
               {13.4, -25.4},
               {19.4, -16},
               {19.8, -7.6}},
              1.1, 34);
        out.curl = 1.4;
    }
};

}  // namespace

Hair cutMensCoils(const Style& style) { return MensCoils(style).cut(); }

}  // namespace Faces::Hair
