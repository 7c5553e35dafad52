#include "rider_body.h"

#include "random.h"
#include "rider_records.h"

namespace {

struct Body {
    int shortest;  // cm
    int tallest;
    int weight;  // kg, to which a little comes for the height
};

// By speciality; the first for who has none
constexpr std::array<Body, 10> bodies = {{
    {165, 190, 70},
    {178, 190, 72},  // time trial
    {175, 188, 63},  // three-week tours
    {172, 190, 66},  // one-week races
    {165, 178, 61},  // climber
    {178, 190, 80},  // sprinter
    {170, 180, 80},  // cobbles
    {170, 185, 70},  // classics
    {175, 190, 72},  // attacker
    {178, 190, 77},  // rouleur
}};

const Body& bodyOf(int speciality) { return bodies[speciality >= 1 && speciality <= 9 ? speciality : 0]; }

/// The least and the greatest value of each shape, for the groups of looks 1 to 5.
constexpr std::array shapes = {
    "47 39 47 46 46",  // width of the head
    "27 49 38 27 29",  // size of the mandible
    "09 09 48 39 39",  // place of the chin
    "07 09 58 27 27",  // its size
    "07 09 37 46 46",  // its prominence
    "59 09 48 59 59",  // place of the cheeks
    "09 09 07 57 57",  // their size
    "09 09 27 26 26",  // place of the ears
    "26 26 36 36 36",  // their rotation
    "28 28 57 46 46",  // their size
    "36 09 56 05 05",  // curve of the nose
    "26 28 57 26 26",  // how flat it is
    "26 28 34 26 26",  // its inclination
    "09 09 36 35 35",  // its place
    "26 27 58 46 46",  // its prominence
    "46 16 24 35 35",  // its size
    "26 18 46 24 47",  // its width
    "04 09 38 15 15",  // size of the mouth
    "69 09 26 37 37",  // place of the jaw
    "28 27 58 58 58",  // its size
    "34 34 06 69 89",  // rotation of the eyes
    "68 68 57 34 36",  // how open the lids are
};

int drawGroup(const std::array<int, 3>& looks, Random& random) {
    const int draw = random.between(0, 9);
    return draw == 0 ? looks[2] : draw <= 2 ? looks[1] : looks[0];
}

}  // namespace

int drawHeight(int speciality) {
    const Body& body = bodyOf(speciality);
    return Random::source().between(body.shortest, body.tallest);
}

int weightFor(int speciality, int height) {
    return static_cast<int>(bodyOf(speciality).weight + height * 0.015);
}

void drawBody(RiderItem& rider, bool isWoman) {
    constexpr int shorter = 12;  // cm
    constexpr double lighter = 0.82;
    rider.Height = drawHeight(rider.Spec);
    rider.Weight = weightFor(rider.Spec, rider.Height);
    if (!isWoman) return;
    rider.Height -= shorter;
    rider.Weight = qRound(rider.Weight * lighter);
}

QString drawFace(const std::array<int, 3>& looks, Random& random) {
    const int group = drawGroup(looks, random);
    QString face = QString::number(group);
    for (const int most : {2, 4, 9, 5}) face += QString::number(random.between(0, most));
    if (group < 1 || group > 5) return face;
    for (const char* shape : shapes) {
        const char* range = shape + 3 * (group - 1);
        face += QString::number(random.between(range[0] - '0', range[1] - '0'));
    }
    return face;
}
