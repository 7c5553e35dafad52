#pragma once

#include <QString>

#include <array>
#include <vector>

struct RiderItem;

/// What the riders of each speciality are like when a career begins, from specialities.tsv.
class SkillBook {
public:
    explicit SkillBook(const QString& sources);

    /// What a rider of this speciality comes to in the place of one with this average. The best of them stand
    /// closer together than others.
    int averageFor(int speciality, int average) const;

    /// Draws skills that come to these averages, for what he can do and for what he may do one day.
    void give(RiderItem& rider, int average, int potential) const;

private:
    struct Shape {
        int most = 0;
        std::array<float, 10> points{};  // on each skill
    };
    std::vector<Shape> shapes_;
};
