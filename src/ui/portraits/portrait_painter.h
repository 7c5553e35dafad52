#pragma once

#include <QColor>
#include <QImage>
#include <QString>

#include <algorithm>

/// What a rider wears: pattern and colours of the jersey as the kits have them.
struct KitLook {
    int pattern = 0;
    QColor first = Qt::white;
    QColor second = Qt::black;
};

enum class Wear { nothing, cap, glasses };
enum class Dress { jersey, polo, tee };  ///< staff wear a polo shirt; a tee has a logo in the second colour

/// Whose hair and beard a woman has. Men have their own.
enum class Styles { womens, mensHair, mensHairAndBeard };

struct FaceLook {
    QString digits;  ///< the face text: 27 digits
    int sex = 0;     ///< 0 man, 1 woman
    int age = 25;
    KitLook kit;
    Wear wear = Wear::nothing;
    Dress dress = Dress::jersey;
    Styles styles = Styles::womens;
    QColor skin, hair;      ///< instead of the colours that the digits stand for, if valid
    double bodyMass = 0.5;  ///< 0 slight to 1 heavy; seen by the neck

    /// −1 if the face text is too short, or has something else there.
    int digit(int place) const { return place < digits.size() ? digits[place].digitValue() : -1; }
    /// Where he comes from, 0 to 4: tells colours of skin and hair, and the range of shapes.
    int group() const { return std::clamp(digit(0), 1, 5) - 1; }
};

/// Head and shoulders on a transparent ground. `near` shows the face alone, for small sizes.
QImage paintPortrait(const FaceLook& look, int size, bool near = false);

/// The head of a rider who is seen whole, with the neck below it. All of them are held alike, so that one
/// helmet, which is still to be put on, fits everybody.
namespace RidersHead {

constexpr double side = 96;        ///< of the square picture, in the units of the head: it is 39 wide
constexpr QPointF eyes(0.5, 0.4);  ///< where the middle between the eyes lies, in shares of the picture

QImage paint(const FaceLook& look, int size, bool underHelmet = true);
QColor skin(const FaceLook& look);

}  // namespace RidersHead
