#pragma once

/// What a point of a stage's road is, as stored with the road and with its special points. Other numbers
/// mean nothing: no classification counts there.
namespace PointType {

enum Type {
    ordinary = -1,
    start = 1,
    finish = 2,
    sprint = 3,
    firstCategory = 4,  ///< the top of a climb, up to `beyondCategory`
    secondCategory = 5,
    thirdCategory = 6,
    fourthCategory = 7,
    beyondCategory = 8,
    atSummit = 20,  ///< added to the climb's type where the finish lies on its top
};

constexpr bool isClimb(int type) { return type >= firstCategory && type <= beyondCategory; }
/// The climb that counts here, at a summit finish too; 0 where none does.
constexpr int climbOf(int type) {
    const int climb = type > atSummit ? type - atSummit : type;
    return isClimb(climb) ? climb : 0;
}
constexpr bool isFinish(int type) { return type == finish || (type > atSummit && climbOf(type) != 0); }
/// Whether sprinters are at home there.
constexpr bool isForSprinters(int type) { return type == sprint || type == finish; }

/// The sign beside the road, for a `RoadPointSign`: 0 sprint, 1 the highest kind of climb, 2 to 5 climbs of
/// the first to the fourth category; −1 for none.
constexpr int signOf(int type) {
    const int climb = climbOf(type);
    if (climb == 0) return type == sprint ? 0 : -1;
    return climb == beyondCategory ? 1 : climb - firstCategory + 2;
}

}  // namespace PointType
