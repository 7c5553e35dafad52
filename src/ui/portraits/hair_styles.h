#pragma once
#include "face_shapes.h"

/// Hair styles: what each digit of a face text stands for, by sex and group.
namespace Faces::Hair {

struct Style {
    bool woman = false;
    int digit = 0, variant = 0, group = 0;
    double width = 19.5;
    int age = 25;
    // Within a style, from -1 to 1
    double length = 0, volume = 0;
    double part = 0;  ///< place of the parting
};
/// Strands between key lines that have equally many points.
struct Flow {
    QVector<Line> keys;
    int count;
    double width;
};
struct Braid {
    Line line;
    double from, to;  ///< widths
};
struct Hair {
    QPainterPath back, front;  ///< behind neck and shoulders; over the face
    QPainterPath shaved;       ///< so short that the skin shows
    double shavedStrength = 0;
    QVector<Flow> backFlows, flows;
    QVector<Braid> backBraids, braids, rows;
    QVector<Braid> side;  ///< over the shoulders, out from behind the jaw
    QPainterPath band;    ///< an elastic around the hair
    double curl = 0;      ///< size of the curls, 0 for none
};
Hair make(const Style& style);

}  // namespace Faces::Hair
