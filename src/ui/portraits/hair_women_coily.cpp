// Women's hair that grows in tight coils, and some smooth styles.

#include "barber.h"

namespace Faces::Hair {

namespace {

/// Within a style, length, volume and parting differ.
class WomensCoils : public Barber {
public:
    using Barber::Barber;

    // Row by digit, column by variant: digit 3 with variant 1 gives shortOnTop. The digit is
    // clamped to 0..9, but the variant is used as it comes and so must be 0 or 1. Rows that name
    // one method twice leave the difference between the two variants to isSecond within that
    // method.
    Hair cut() {
        using Cut = void (WomensCoils::*)();
        // By the digit of the face text; each has two
        static constexpr Cut cuts[10][2] = {
            {&WomensCoils::roundAfro, &WomensCoils::roundAfro},
            {&WomensCoils::longBraids, &WomensCoils::longCurls},
            {&WomensCoils::puff, &WomensCoils::braidedTail},
            {&WomensCoils::veryShort, &WomensCoils::shortOnTop},
            {&WomensCoils::plaits, &WomensCoils::plaits},
            {&WomensCoils::topKnot, &WomensCoils::topKnot},
            {&WomensCoils::shortCurls, &WomensCoils::afroAndHeadBand},
            {&WomensCoils::sweptCoils, &WomensCoils::straightBob},
            {&WomensCoils::straightened, &WomensCoils::straightened},
            {&WomensCoils::cornrowsBehind, &WomensCoils::cornrowsBehind},
        };
        (this->*cuts[std::clamp(s.digit, 0, 9)][s.variant])();
        // The result is a copy, so it outlives the cutter, which cutWomensCoils builds for one
        // call.
        return out;
    }

private:
    // Set up while the cutter is built, so s must already be filled by Barber. A parting from -1
    // to 1 moves the first value from -1.3 to 0.1.
    const Line line = hairline(-0.6 + 0.7 * s.part, 0, 0.5 * s.volume);

    // Count times width stays near 26 in the calls below (11 * 2.4, 10 * 2.6, 9 * 2.9, 7 * 3.7),
    // so that fewer rows are thicker ones and still cover the same breadth. Keep to this when
    // adding a style.
    void braided(int count, double width) {
        front(cap(0.7, 0.3, line, 2.4));
        cornrows(count, width);
    }
    // One size drives cap, outline and bumps together. With 2.6 the near side reaches out to about
    // x = -22, with 8 to -26.4, while the bump value grows from about 1.9 to 2.8.
    void afro(double size) {
        nape(1.4);
        front(cap(size, size * 0.75, line, 4.4));
        bumps(out.front,
              {{-19.6, 1 + size * 0.3},
               {-20 - size * 0.8, -8},
               {-18.4 - size * 0.6, -21},
               {-10, -28.5 - size * 0.8},
               {2, -29.6 - size},
               {13, -27 - size * 0.7},
               {19.4 + size * 0.55, -18},
               {20.4 + size * 0.7, -7},
               {19.4, 0 + size * 0.3}},
              1.5 + size * 0.16, 30);
        // These points along the forehead don't depend on the size: a bigger afro grows outwards
        // and leaves the face as free as a small one.
        bumps(out.front, {{-14.8, -5}, {-12.4, -13.8}, {-4, -17.2}, {4, -17.6}, {11, -16.2}, {16.2, -9}}, 1.4,
              18);
        out.curl = 1.4;
    }

    void roundAfro() { afro(isSecond ? 8 : 2.6); }
    void longBraids() {
        hanging({{-W, -12}, {0, -20}, {W, -12}}, {{-W - 4.6, 46}, {0, 50}, {W + 4, 46}}, 22, 2.5);
        front(cap(1.6, 1, line, 2));
        curtains(38, 7, 2.3);
    }
    void longCurls() {
        sameAs(6, 0);
        // Set after sameAs, so that this value stands whatever the borrowed cut has left there.
        out.curl = 2;
    }
    void puff() {
        // The ball goes to the back path, which is painted before the head, so the cap of hair in
        // front hides where it joins. Its top at y = -43.4 is high enough for a portrait to be
        // made smaller by makeRoom.
        out.back.addEllipse(QPointF(-3, -34), 12.4, 9.4);
        bumps(out.back, {{-14.6, -28}, {-14.6, -38}, {-3, -43.4}, {8.6, -38}, {9, -28}}, 2.4, 17);
        front(cap(0.7, 0.4, line, 3.6));
        combedBack(30);
        out.curl = 1.4;
    }
    void braidedTail() {
        hanging({{-6, -30}, {-9, -28}, {-14, -22}}, {{-31, 24}, {-27, 28}, {-23, 24}}, 8, 2.5);
        braided(10, 2.6);
    }
    void veryShort() { shaved(0.86, line, 3); }
    void shortOnTop() {
        shaved(0.76, line, 3.4);
        // The outline runs from the near temple over the top to the far one and returns along the
        // forehead; true marks the two corners at the temples. The bumps below follow its upper
        // edge a little inside, so the edge turns uneven.
        front({{-14.2, -12, true},
               {-17, -16},
               {-16.6, -23.4},
               {-10, -30},
               {-2, -32.6},
               {6, -32.6},
               {13, -29.6},
               {17.6, -22},
               {17.8, -15},
               {16.2, -11, true},
               {14.6, -14.6},
               {9.8, -17.2},
               {3.2, -17.6},
               {-4, -17.4},
               {-10.4, -16}});
        bumps(out.front, {{-16, -15}, {-15.4, -24}, {-5, -31.4}, {7, -31.6}, {16, -25}, {17.2, -15}}, 2, 18);
        out.curl = 2;
    }
    void plaits() {
        braided(9, 2.9);
        nape(0.8, 11);
        // Side braids are painted after the clothes and before the head. Their upper ends at y = 6
        // and 7 thus vanish behind the jaw, while the rest lies on the shoulders.
        out.side.append({{{-12, 6}, {-17, 13}, {-20.6, 24}, {-19.8, 52}}, 5, 3.8});
        if (isSecond) out.side.append({{{12, 7}, {17.4, 14}, {20.8, 25}, {19.8, 52}}, 4.8, 3.8});
    }
    void topKnot() {
        bun(-3, -31.4, isSecond ? 8.2 : 7);
        if (isSecond)
            braided(10, 2.6);
        else {
            front(cap(0.9, 0.4, line, 3.6));
            combedBack(36);
        }
    }
    void shortCurls() {
        sameAs(6, 1);
        out.curl = 2;
    }
    void afroAndHeadBand() {
        afro(6);
        // Seven points along the lower edge from near to far, then seven back along the upper one.
        // At x = 3.4 the band is 4 units high, from -22 to -26.
        out.band = shape({{-17, -8},
                          {-14.4, -17.4},
                          {-6.4, -21.2},
                          {3.4, -22},
                          {12, -20.4},
                          {17.4, -13.5},
                          {18.6, -7},
                          {20.4, -8.6},
                          {19.4, -16.4},
                          {13, -24.2},
                          {3.4, -26},
                          {-7.4, -25},
                          {-16.8, -20.4},
                          {-19.8, -9}});
    }
    void sweptCoils() {
        shaved(0.72, line, 3);
        // The mass is lopsided on purpose: it ends at x = -12.4 on the near side, where the shaved
        // hair shows, and falls to x = 24 on the far one.
        front({{-9, -17, true},
               {-12.4, -22},
               {-8, -31},
               {2, -35},
               {13, -33},
               {21, -24},
               {24, -12},
               {22, -2},
               {17.6, -6},
               {13.4, -12},
               {4, -15}});
        bumps(out.front,
              {{-10.4, -19}, {-11.4, -27}, {-2, -34.6}, {10, -35}, {20, -27.4}, {24.4, -14}, {22.4, -2}}, 2.9,
              18);
        // A second row of bumps along the lower edge, where the hair falls over the forehead.
        bumps(out.front, {{-6, -16.4}, {4, -14.4}, {12, -11.4}, {18, -4}}, 2.3, 8);
        out.curl = 2;
    }
    void straightBob() { sameAs(0, 1); }
    void straightened() { sameAs(isSecond ? 2 : 8, 0); }
    void cornrowsBehind() {
        braided(isSecond ? 7 : 11, isSecond ? 3.7 : 2.4);
        nape(0.6);
        if (!isSecond)
            bun(-19, 9, 6.4);
        else
            hanging({{-W, -14}, {-W + 3, -6}, {-12, 0}}, {{-W - 7, 30}, {-W - 3, 36}, {-13, 38}}, 7, 2.8);
    }
};

}  // namespace

Hair cutWomensCoils(const Style& style) { return WomensCoils(style).cut(); }

}  // namespace Faces::Hair
