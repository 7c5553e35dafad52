#include "riding_field.h"

#include "picture_math.h"
#include "race_kits.h"

#include <algorithm>
#include <cmath>

namespace {

/// The first digits of a face text, as far as they are seen from far away.
QString anyFace(int number) {
    constexpr std::array ranges = {5, 3, 5, 10, 6};
    QString face = "1";
    for (int place = 0; place < std::ssize(ranges); ++place) {
        const float chance = chanceAt(number, 50 + place);
        const int digit = static_cast<int>(chance * static_cast<float>(ranges[place]) * 0.999F);
        if (place == 0)
            face = QString::number(1 + (chance < 0.6F ? 0 : digit));
        else
            face += QString::number(digit);
    }
    return face;
}

}  // namespace

RidingField::RidingField(QList<RaceItem> route, int teams, bool women) : route_(std::move(route)) {
    constexpr int inTeam = 8, rows = 18, escape = 5;
    std::vector<int> used(teams);
    const auto add = [&](float ahead, float lane, RiderStance stance) {
        const int number = static_cast<int>(members_.size());
        int team =
            static_cast<int>(noiseAt(ahead / 7 + 3, lane * 0.7F + 9) * 46 + chanceAt(number, 2) * 14) % teams;
        for (int tries = 0; used[team] >= inTeam && tries < teams; ++tries) team = (team + 1) % teams;
        PictureRider rider;
        rider.code = number + 1;
        rider.kit = team;
        rider.number = 10 * team + 1 + used[team]++;
        rider.face = pictureFace(anyFace(number), women);
        rider.stance = stance;
        members_.push_back({rider, ahead, lane, 0.92F + 0.16F * chanceAt(number, 4)});
    };
    // Loose at the back, broad in the middle, pointed in front
    for (int row = 0; row < rows; ++row) {
        const float part = static_cast<float>(row) / rows;
        const int wide = row == 0       ? 3
                         : row == 1     ? 5
                         : part < 0.65F ? 7 - row % 2
                         : part < 0.82F ? 5
                         : part < 0.92F ? 3
                                        : 2;
        for (int place = 0; place < wide; ++place) {
            const int id = static_cast<int>(members_.size());
            add(static_cast<float>(row) * 2.02F + 0.75F * (chanceAt(id, 12) - 0.5F),
                (static_cast<float>(place) - static_cast<float>(wide - 1) / 2) * 1.02F +
                    0.2F * (chanceAt(id, 13) - 0.5F),
                RiderStance::riding);
        }
    }
    for (int rider = 0; rider < escape; ++rider)
        add(115 + static_cast<float>(rider) * 2.15F, 0.5F, RiderStance::attacking);
    while (std::ssize(members_) < std::min(130, teams * inTeam)) {
        const int id = static_cast<int>(members_.size());
        add(-75 - static_cast<float>(id % 10) * 2.1F, (static_cast<float>(id % 3) - 1) * 0.9F,
            RiderStance::riding);
    }
    // The player's riders: the first team
    int own = 0;
    for (Member& member : members_) {
        if (member.rider.kit != 0) continue;
        if (own == 2) followed_ = member.rider.code;
        member.rider.order = std::array{-1, 0, -1, 3, 5, -1, 2, 1}[own % 8];
        member.rider.sheltered = own == 2;
        member.rider.name = "Larreta";
        ++own;
    }
}

void RidingField::jump(float km) { bunch_ = km * Course::unitsPerKm; }

float RidingField::slope() const {
    const auto point = static_cast<qsizetype>((bunch_ + 15) / Course::unitsPerKm * 2);
    return static_cast<float>(route_[std::clamp<qsizetype>(point, 0, route_.size() - 1)].Slope);
}

void RidingField::step(float pace) {
    time_ += stepTime * pace;
    const float wanted =
        slope() > 0 ? 11.6F / (1 + 0.16F * slope()) : std::min(11.6F - 0.9F * slope(), 18.0F);
    speed_ += (wanted - speed_) * stepTime * pace * 0.5F;
    bunch_ += speed_ * stepTime * pace;
}

std::vector<PictureRider> RidingField::riders() const {
    std::vector<PictureRider> riders;
    const float toFinish = route_.last().Km * Course::unitsPerKm - bunch_;
    for (const Member& member : members_) {
        PictureRider rider = member.rider;
        const float own = static_cast<float>(rider.code);
        rider.place.along = bunch_ + member.ahead + 0.16F * std::sin(time_ * 0.7F * member.rhythm + own);
        rider.place.side = member.lane + 0.06F * std::sin(time_ * 0.9F + own * 2);
        rider.speed = speed_;
        const bool isInBunch = member.ahead > -50 && member.ahead < 60;
        if (isInBunch && toFinish < 120 && toFinish > -60)
            rider.stance = RiderStance::sprinting;
        else if (slope() < -4)
            rider.stance = RiderStance::descending;
        riders.push_back(rider);
    }
    return riders;
}
