#pragma once

#include "avatar.h"
#include "hair_styles.h"
#include "portrait_painter.h"
#include "sheet.h"

#include <initializer_list>
#include <random>

namespace Faces {

// A portrait is 100 units wide and high. The head is drawn around the middle between the eyes.
constexpr double headX = 48.6, headY = 43.5;
constexpr double lift = 5.2;  // how much higher the body sits than its drawing

struct Skin {
    QColor base, lit, shade, deep, blush, lip;
};

/// The digits 5 to 26, each from -1 to 1 within what occurs in the rider's group, and a little beyond.
struct Traits {
    double headWidth, mandible, chinPlace, chinSize, chinOut, cheekPlace, cheek, earPlace, earTurn, earSize;
    double noseCurve, noseFlat, noseTilt, nosePlace, noseOut, noseSize, noseWidth, mouth, jawPlace, jaw,
        eyeTilt, eyeOpen;
};
constexpr int traits = 22;

/// Paints one portrait, from the back to the front. All sizes follow from the face text, so the same text
/// always gives the same face.
class PortraitArtist {
public:
    enum class View { portrait, face, head, underHelmet };

    PortraitArtist(const FaceLook& look, int size, View view);
    QImage paint();
    const Skin& skin() const { return skin_; }

private:
    void show();
    void makeRoom();
    QRect whole() const { return {0, 0, size_, size_}; }
    /// Whether a cap or a helmet lies over the hair.
    bool capped() const { return look_.wear == Wear::cap || view_ == View::underHelmet; }
    /// Whether somebody else paints the body.
    bool isHeadOnly() const { return view_ == View::head || view_ == View::underHelmet; }
    void read();
    void drawFrom(std::initializer_list<int> digits);
    double uniform(double a, double b) { return a + (b - a) * (random_() % 10000) / 9999.0; }
    void pose();
    /// Where a point of the face lies, which is turned a little to the right.
    QPointF on(double x, double y, double lift = 0) const;
    V v(double x, double y, bool corner = false, double lift = 0) const;
    Hair::Style style();

    // Neck, head, eyes, nose and mouth

    QPainterPath skull() const;
    void paintNeck(QPainter& all);
    void paintHead(QPainter& all);
    void shadeFace(Sheet& f);
    void eyes(Sheet& f);
    void brows(Sheet& f, double open);
    void nose(Sheet& f);
    void mouth(Sheet& f);
    void details(Sheet& f);
    void ear(Sheet& f);

    // Stubble, beards and moustaches

    void beard(Sheet& f);

    // Hair: masses of strands, curls, braids

    struct Strands {
        QPainterPath light, dark;
    };
    Strands strands(const QVector<Hair::Flow>& flows);
    void braid(Sheet& h, const Hair::Braid& b, bool plaited);
    void paintHair(QPainter& all, bool back);
    void curl(Sheet& h, const QPainterPath& mass, const QColor& lit, const QColor& dark);
    void tuckUnderCap(Sheet& h);
    void rim(Sheet& h, const QPainterPath& edge, double strength);
    void shadeShaved(Sheet& f);

    // Jersey, cap and glasses

    V shoulder(double x, double y, bool corner = false) const;
    double collarX(double side) const;
    void paintClothes(QPainter& all);
    void jersey(Sheet& sheet, const QColor& cloth, const Overlay& kit);
    void lightCloth(Sheet& sheet, const QPainterPath& cloth);
    void jerseyCollar(Sheet& sheet, const QColor& color);
    void poloCollar(Sheet& sheet, const QColor& color);
    void teeCollar(Sheet& sheet, const QColor& color);
    void logo(Sheet& sheet, const QColor& color);
    void cap(QPainter& all);
    void glasses(QPainter& all, double y);

    FaceLook look_;
    Avatar avatar_;
    int size_;
    View view_;
    double pixels_ = 1;
    bool fine_ = true;
    QTransform page_, body_, head_;
    std::mt19937 random_;
    int group_ = 0, hairDigit_ = 0, beard_ = 0, shownBeard_ = 0, variant_ = 0;
    bool woman_ = false;
    Traits t_{};
    Skin skin_;
    QColor hairColor_, eyeColor_;
    double grey_ = 0, brow_ = 0, browArch_ = 0, lips_ = 0, browLift_ = 0, eyeSize_ = 0, eyeGap_ = 0,
           smile_ = 0, freckles_ = 0, old_ = 0, scale_ = 1;
    double roll_ = 0;      // of the head, in degrees
    double turn_ = 0.17;   // of the head to the right: 0 looks straight at us
    double lean_ = 0;      // of the shoulders, in degrees
    double eyeShape_ = 0;  // from almonds to round
    double makeUp_ = 0;
    double length_ = 0, volume_ = 0, part_ = 0;  // of the hair, within its style
    double headHalf_ = 19.5, cheekHalf_ = 19, jawWeight_ = 14, chinHalf_ = 5, jawY_ = 15, chinY_ = 26,
           chinX_ = 4, noseY_ = 11, mouthY_ = 16;
    Hair::Hair hair_;
};

}  // namespace Faces
