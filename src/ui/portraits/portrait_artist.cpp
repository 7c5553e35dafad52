/*
 * Turns the digits of a face text into measures and colours, and paints hair, neck, clothes and
 * head over each other into one image. The constructor must run read, show and pose in this order:
 * show resets the roll, lean and scale that read has set when only a head is wanted, and pose
 * builds the head and body transforms from them. Then paint cuts the hair, makes room for it and
 * lays down the layers from back to front. What the digits don't fix comes from one random
 * generator, seeded anew from chosen digits before each group of draws.
 */
#include "portrait_artist.h"

#include <algorithm>

namespace Faces {

namespace {

// Lighter skin takes more of the warm light: a lightness of 0.5 gives a share of 0.29. Shadows
// lose more green and blue than red, so they turn warm instead of grey.
Skin skinOf(const QColor& base) {
    const double light = base.lightnessF();
    Skin s;
    s.base = base;
    s.lit = mix(base, QColor(255, 236, 208), 0.16 + 0.26 * light);
    s.shade = mul(base, 0.80, 0.64, 0.60);
    s.deep = mul(base, 0.47, 0.29, 0.27);
    s.blush = mix(base, QColor(214, 70, 58), 0.55);
    s.lip = mix(mul(base, 0.90, 0.66, 0.64), QColor(188, 70, 74), 0.20 + 0.10 * light);
    return s;
}

struct Range {
    int from[5];
    int to[5];
};
// Row i belongs to digit 5 + i and to the field at the same place in Traits, so the two must be
// kept in the same order. The columns are groups, first the lowest digits that occur, then the
// highest.
constexpr Range ranges[traits] = {{{4, 3, 4, 4, 4}, {7, 9, 7, 6, 6}}, {{2, 4, 3, 2, 2}, {7, 9, 8, 7, 9}},
                                  {{0, 0, 4, 3, 3}, {9, 9, 8, 9, 9}}, {{0, 0, 5, 2, 2}, {7, 9, 8, 7, 7}},
                                  {{0, 0, 3, 4, 4}, {7, 9, 7, 6, 6}}, {{5, 0, 4, 5, 5}, {9, 9, 8, 9, 9}},
                                  {{0, 0, 0, 5, 5}, {9, 9, 7, 7, 7}}, {{0, 0, 2, 2, 2}, {9, 9, 7, 6, 6}},
                                  {{2, 2, 3, 3, 3}, {6, 6, 6, 6, 6}}, {{2, 2, 5, 4, 4}, {8, 8, 7, 6, 6}},
                                  {{3, 0, 5, 0, 0}, {6, 9, 6, 5, 5}}, {{2, 2, 5, 2, 2}, {6, 8, 7, 6, 6}},
                                  {{2, 2, 3, 2, 2}, {6, 8, 4, 6, 6}}, {{0, 0, 3, 3, 3}, {9, 9, 6, 5, 5}},
                                  {{2, 2, 5, 4, 4}, {6, 7, 8, 6, 6}}, {{4, 1, 2, 3, 3}, {6, 6, 4, 5, 5}},
                                  {{2, 1, 4, 2, 4}, {6, 8, 6, 4, 7}}, {{0, 0, 3, 1, 1}, {4, 9, 8, 5, 5}},
                                  {{6, 0, 2, 3, 3}, {9, 9, 6, 7, 7}}, {{2, 2, 5, 5, 5}, {8, 7, 8, 8, 8}},
                                  {{3, 3, 0, 6, 8}, {4, 4, 6, 9, 9}}, {{6, 6, 5, 3, 3}, {8, 8, 7, 4, 6}}};

/// What a digit does to a shape. Within what occurs in the rider's group, faces stay near to the middle, the
/// more so the less its riders differ; the digits beyond, which only the editor gives, lead on to 1.4.
double traitOf(int digit, int from, int to) {
    constexpr double most = 1.4;
    // For a range of 4 to 7 this is 0.6. Digit 4 then gives -0.6, digit 5 about -0.13, digit 9
    // gives 1.4 and digit 0 gives -1.4.
    const double widest = 0.4 + 0.6 * (to - from) / 9;
    if (digit < 0) return 0;
    // Neither division meets a zero for digits up to 9: a digit below from means that from is at
    // least 1, and one above to means that to is at most 8.
    if (digit < from) return -widest - (most - widest) * (from - digit) / from;
    if (digit > to) return widest + (most - widest) * (digit - to) / (9 - to);
    // If from equals to, the numerator is 0 and so is the trait; the 1 only keeps the division
    // valid.
    const double share = (2.0 * digit - from - to) / std::max(1, to - from);
    return widest * share * (0.6 + 0.4 * share * share);
}

const char* const eyeTones[] = {"5d7f94", "4b7a9c", "6f8a5c", "7a5a34",
                                "5b3d24", "4a3222", "3a2619", "8a6a3a"};

}  // namespace

PortraitArtist::PortraitArtist(const FaceLook& look, int size, View view)
    : look_(look), size_(size), view_(view) {
    read();
    show();
    pose();
    // Fine lines need a picture of at least 79 pixels in the portrait view and 64 in the face
    // view.
    fine_ = pixels_ > 0.9;
}

/// Places the page on the picture.
void PortraitArtist::show() {
    struct Frame {
        double zoom;
        QPointF from, to;  // a point of the page, and where it lies in the picture, in shares of its size
    };
    const Frame frame = view_ == View::portrait ? Frame{1.14, {50, 46}, {0.5, 0.46}}
                        : view_ == View::face
                            ? Frame{1.42, {50.2, 43.6}, {0.5, 0.5}}
                            : Frame{100 / RidersHead::side, {headX, headY}, RidersHead::eyes};
    pixels_ = size_ / 100.0 * frame.zoom;
    // The left factor acts first: the chosen page point goes to the origin, is scaled there and
    // then put in its place in the picture.
    page_ = QTransform::fromTranslate(-frame.from.x(), -frame.from.y()) *
            QTransform::fromScale(pixels_, pixels_) *
            QTransform::fromTranslate(frame.to.x() * size_, frame.to.y() * size_);
    // The body comes from elsewhere, so the head must be upright and of fixed size to fit it. The
    // turn of the face stays.
    if (isHeadOnly()) {
        roll_ = lean_ = 0;
        scale_ = 1;
    }
}

/// Head and shoulders are held a little differently by everybody.
void PortraitArtist::pose() {
    // These calls act on a point in reverse: it is scaled, rotated about the middle between the
    // eyes and only then moved to its place on the page.
    QTransform head;
    head.translate(headX, headY);
    head.rotate(roll_);
    head.scale(scale_, scale_);
    head_ = head * page_;
    constexpr QPointF throat(49.6, 84);
    QTransform body;
    // The shoulders lean about the throat, which is drawn at y = 84 and ends up at 78.8.
    body.translate(throat.x(), throat.y() - lift);
    body.rotate(lean_);
    body.translate(-throat.x(), -throat.y());
    body_ = body * page_;
}

QImage PortraitArtist::paint() {
    QImage image(size_, size_, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter all(&image);
    hair_ = Hair::make(style());
    // Needs the hair just cut, and must come before any painting because the layers take their
    // transforms from head_ and body_.
    makeRoom();
    paintHair(all, true);
    paintNeck(all);
    if (!isHeadOnly()) paintClothes(all);
    if (!hair_.side.isEmpty()) {
        Sheet s(whole(), head_);
        for (const Hair::Braid& b : hair_.side) braid(s, b, true);
        s.onto(all);
    }
    paintHead(all);
    paintHair(all, false);
    // capped() is true below a helmet too, so without this return a cap would be painted there.
    if (view_ == View::underHelmet) return image;
    if (capped()) cap(all);
    if (look_.wear == Wear::glasses) glasses(all, hair_.front.isEmpty() ? -19 : -21);
    return image;
}

/// High hair stays inside the picture: the whole rider becomes a little smaller.
void PortraitArtist::makeRoom() {
    if (view_ != View::portrait) return;
    const double top =
        std::min(hair_.front.isEmpty() ? 99.0 : head_.mapRect(hair_.front.boundingRect()).top(),
                 hair_.back.isEmpty() ? 99.0 : head_.mapRect(hair_.back.boundingRect()).top());
    if (top >= 0.015 * size_) return;
    // The scaling keeps the middle of the lower edge in place. In a picture of 100 pixels, hair
    // that ends at -6 gives 98.5 / 106 = 0.93 and then ends at 1.5. Hair that would need less than
    // 0.86 is still cut off.
    const double k = std::max(0.86, 0.985 * size_ / (size_ - top));
    const QTransform smaller = QTransform::fromTranslate(-size_ / 2.0, -size_) * QTransform::fromScale(k, k) *
                               QTransform::fromTranslate(size_ / 2.0, size_);
    page_ *= smaller;
    body_ *= smaller;
    head_ *= smaller;
}

/// What a face text doesn't say is drawn from digits that are no shapes, so that a change stays where it is
/// made.
void PortraitArtist::drawFrom(std::initializer_list<int> digits) {
    // Place and digit go in together, so digit 4 at place 2 (204) differs from digit 2 at place 4
    // (402). Unsigned overflow wraps by definition, so the seed is the same everywhere.
    unsigned sum = 2166136261u;
    for (const int place : digits)
        sum = (sum ^ static_cast<unsigned>(100 * place + look_.digit(place))) * 16777619u;
    random_.seed(sum);
}

void PortraitArtist::read() {
    group_ = look_.group();
    woman_ = look_.sex == 1;
    double* values = &t_.headWidth;
    for (int i = 0; i < traits; ++i)
        values[i] = traitOf(look_.digit(5 + i), ranges[i].from[group_], ranges[i].to[group_]);
    avatar_.dress(look_);
    skin_ = skinOf(avatar_.overlay(Avatar::head, Overlay::skin).color);
    hairColor_ = avatar_.overlay(Avatar::head, Overlay::eyebrows).color;
    hairDigit_ = avatar_.hairStyle();
    beard_ = avatar_.overlay(Avatar::head, Overlay::beard).shape;

    // Nobody can choose the last digit, and women not the beard's.
    drawFrom(woman_ ? std::initializer_list<int>{4, 26} : std::initializer_list<int>{26});
    // Each draw uses up a number. A draw added or removed here changes all that follow until the
    // next drawFrom, and so the faces people already have.
    eyeSize_ = uniform(-1, 1);
    eyeGap_ = uniform(-1, 1);
    eyeShape_ = uniform(-1, 1);
    lips_ = uniform(-1, 1);
    makeUp_ = uniform(0, 1);
    smile_ = look_.digit(26) % 3 == 1 ? 0.86 : uniform(0, 0.7);
    drawFrom({2, 26});  // the brows have the hair's colour
    brow_ = uniform(-1, 1);
    browArch_ = uniform(-1, 1);
    browLift_ = uniform(-1, 1);
    drawFrom({1, 26});  // the colours of skin and eyes
    const double e = uniform(0, 1);
    // uniform can return its upper end. With e = 1, group 2 gets 3 + 4 = 7, the last of the eight
    // tones.
    const int eye = group_ == 0 ? int(e * 6) : group_ == 2 ? 3 + int(e * 4) : 5 + int(e * 2);
    eyeColor_ = QColor('#' + QString(eyeTones[eye]));
    freckles_ = uniform(0, 1);
    drawFrom({3, 26});  // the hair
    // Must stay 0 or 1, as the hair tables use it as an index.
    variant_ = uniform(0, 1) < 0.5 ? 0 : 1;
    length_ = uniform(-1, 1);
    volume_ = uniform(-1, 1);
    part_ = uniform(-1, 1);
    // How he holds himself
    roll_ = 3.2 * uniform(-1, 1) - 0.3;
    turn_ = 0.165 + 0.035 * uniform(-1, 1);
    // Shoulders tilt a little against the head, so roll_ has to be drawn first.
    lean_ = 2.2 * uniform(-1, 1) - 0.3 * roll_;
    drawFrom({1, 2});  // the colours
    const double light = uniform(0.86, 1.1), warmth = uniform(-0.04, 0.035);
    hairColor_ = mul(hairColor_, light * (1 + warmth), light, light * (1 - warmth));
    // With a middling draw, grey begins at 42 and is 0.5 at 52; the draw moves this by up to six
    // years either way.
    const double grey = grey_ = std::clamp((look_.age - 42 + uniform(-6, 6)) / 20.0, 0.0, 0.92);
    hairColor_ = mix(hairColor_, QColor(176, 174, 172), grey);
    old_ = std::clamp((look_.age - 33) / 28.0, 0.0, 1.0);
    scale_ = woman_ ? 1.0 : 1.045;

    headHalf_ = 19.4 + 1.6 * t_.headWidth - (woman_ ? 0.3 : 0);
    cheekHalf_ = headHalf_ - 0.8 + 1.5 * t_.cheek;
    jawY_ = 15.2 - 2.2 * t_.jawPlace;
    jawWeight_ = 1.2 * t_.jaw;
    chinY_ = (woman_ ? 24.9 : 26.3) - 2.3 * t_.chinPlace;
    chinHalf_ = (woman_ ? 3.7 : 5.4) + 1.8 * t_.chinSize;
    chinX_ = 19.5 * turn_ + 1.5 * t_.chinOut;
    noseY_ = (woman_ ? 10.3 : 11) - 1.4 * t_.nosePlace + 0.5 * t_.noseSize;
    mouthY_ = woman_ ? 15.8 : 16.7;
}

QPointF PortraitArtist::on(double x, double y, double lift) const {
    // Treats the face as a rounded body whose depth shifts points sideways as it turns. With a
    // turn of 0.17 the point (0, 0) moves 3.3 to the right, while at x = 21.5 the depth is 0 and
    // nothing is added. The max keeps points beyond the edge from giving a negative root. The
    // parameter lift raises a point above the skin and hides the body's constant of that name.
    const double round = std::max(0.0, 1 - (x / 21.5) * (x / 21.5) - (y / 44) * (y / 44));
    return {x * 0.975 + (19.5 * std::sqrt(round) + lift) * turn_, y};
}

V PortraitArtist::v(double x, double y, bool corner, double lift) const {
    const QPointF p = on(x, y, lift);
    return {p.x(), p.y(), corner};
}

Hair::Style PortraitArtist::style() {
    Hair::Style s;
    s.woman = woman_ && look_.styles == Styles::womens;
    s.digit = hairDigit_;
    s.variant = variant_;
    // Among the coily styles this turns the puff, which stands on top of the head, into the
    // braided tail.
    if (capped() && s.woman && hairDigit_ == 2) s.variant = 1;  // a pony tail hangs low below a cap
    s.length = length_;
    s.volume = volume_;
    s.part = part_;
    s.group = group_;
    s.width = headHalf_;
    s.age = look_.age;
    return s;
}

}  // namespace Faces

QImage paintPortrait(const FaceLook& look, int size, bool near) {
    using View = Faces::PortraitArtist::View;
    return Faces::PortraitArtist(look, size, near ? View::face : View::portrait).paint();
}

QImage RidersHead::paint(const FaceLook& look, int size, bool underHelmet) {
    using View = Faces::PortraitArtist::View;
    return Faces::PortraitArtist(look, size, underHelmet ? View::underHelmet : View::head).paint();
}

QColor RidersHead::skin(const FaceLook& look) {
    // Nothing is painted, so a size of 1 will do; the constructor already works out the skin. The
    // colour is copied before the artist is gone.
    return Faces::PortraitArtist(look, 1, Faces::PortraitArtist::View::head).skin().base;
}
