/*
 * Shows a tile at the next point with random plants and houses, and lets the user vary ground,
 * climate, town and village before it is appended. PreInstantiate makes the tile and draws the
 * town's kind and turn. Changes of ground or climate go through it again, while those of town and
 * village only alter the pending tile. Ground and climate are written to the route in memory
 * alone.
 */
#include "circuitificator.h"

#include "numbers.h"
#include "point_type.h"
#include "random.h"
#include "road_pieces.h"
#include "trees.h"

namespace {

bool isOpenRoad(int tile) { return tile >= 1 && tile <= 49 && pieceGround(tile) != CourseGround::town; }

/// Which sign a point of the route gets: 0 sprint, 1 climb, 2 finish on a climb, −1 none.
int signOf(int type) {
    // Tested from the top down, as each test has only a lower bound.
    if (type > PointType::atSummit) return 2;
    return type >= PointType::firstCategory ? 1 : type >= PointType::finish ? 0 : -1;
}

}  // namespace

QStringList Circuitificator::climates() {
    return {"Europeo Humedo", "Europeo Seco", "Europeo Norte", "Arabe", "Asia", "Desierto America"};
}

void Circuitificator::PreInstantiate(int code) {
    if (isWholeLaid()) return;
    Random& chance = Random::source();
    lastCode_ = code;
    CourseTile tile = tileOn(stageData[currentKM()], currentKM(), code);
    cityType_ = cityRotMult_ = 0;
    // The river town has kinds and turns of its own, 8 or 9 and two turns, where other towns have
    // 1 to 7 and four. Without a town both numbers stay 0.
    if (code == riverTown) {
        cityType_ = chance.between(8, 9);
        cityRotMult_ = chance.between(0, 1);
    } else if (tile.ground == CourseGround::town) {
        cityRotMult_ = chance.between(0, 3);
        cityType_ = chance.between(1, 7);
    }
    // Only the first two villages are drawn; the third comes through Pueblizator. With −1 that
    // method does nothing.
    village_ = isOpenRoad(code) && tile.environment == 0 ? chance.between(0, 1) : -1;
    for (ChosenSide& side : tile.sides) {
        constexpr int nothing = 7;
        const bool isDressed = isOpenRoad(code) && tile.environment < nothing;
        side = {.environment = isDressed ? tile.environment : nothing,
                .fences = 0,
                .spectators = 0,
                .vehicles = 0};
        side.houses = Trees::Pueblizator(village_);
        if (isDressed) side.plants = Trees::of(tile.environment, tile.climate).Generate(chance);
    }
    // showTown writes into pending_, so the tile must be there first.
    pending_ = std::move(tile);
    rideToEnd();
    showTown();
}

/// Each of a town's turns shows other houses on each side.
void Circuitificator::showTown() {
    // Kind and turn fit in one number, as a turn is below 4: kind 3 turned by 2 gives 14. No town
    // gives 0 and the lowest town 4, so townClimate can tell them apart.
    pending_->town = cityType_ * 4 + cityRotMult_;
    const bool isByRiver = pending_->piece == riverTown;
    pending_->sides[0].river = isByRiver && cityRotMult_ == 1;
    pending_->sides[1].river = isByRiver && cityRotMult_ == 0;
    showRoad();
}

/// Towns by a river are European in the east, too.
std::optional<int> Circuitificator::townClimate() const {
    constexpr int asia = 4;
    // Without a value showRoad keeps the climate it has.
    if (!pending_ || pending_->town == 0) return {};
    return pending_->piece == riverTown && pending_->climate == asia ? 0 : pending_->climate;
}

void Circuitificator::InstantiateTemp() {
    if (pending_) append();
}

void Circuitificator::ChangeEnv(int environment) {
    if (isWholeLaid()) return;
    stageData[currentKM()].Environment = environment;
    // Making the tile anew also draws its town, village and plants again.
    if (pending_) PreInstantiate(lastCode_);
    emit changed();
}

void Circuitificator::ChangeClimate(int climate) {
    if (isWholeLaid()) return;
    stageData[currentKM()].Climate = climate;
    if (pending_) PreInstantiate(lastCode_);
    emit changed();
}

void Circuitificator::ChangeCityVariant(int newVariant) {
    // Without this, a kind chosen on open road would put a town there.
    if (!pending_ || cityType_ == 0) return;
    cityType_ = newVariant;
    showTown();
}

void Circuitificator::ChangeCityVariantRot(int newRot) {
    if (!pending_ || cityType_ == 0) return;
    cityRotMult_ = newRot;
    showTown();
}

void Circuitificator::Pueblizator(int index) {
    if (!pending_ || village_ < 0) return;
    village_ = index;
    for (ChosenSide& side : pending_->sides) side.houses = Trees::Pueblizator(index);
    showRoad();
}

QVariantList Circuitificator::nextPoints() const {
    constexpr int rows = 5;
    QVariantList list;
    for (int index = currentKM(); index < points() && list.size() < rows; ++index) {
        const RaceItem& point = stageData[index];
        list.append(QVariantMap{
            {"text", QString("KM %1   Pend:  %2%").arg(Numbers::shortest(point.Km)).arg(point.Slope)},
            {"sign", signOf(point.Type)},
            {"environment", environments().value(point.Environment)},
            {"extra", point.Extra1 >= 1 ? QString("Extra 1: %1").arg(point.Extra1) : QString()},
            {"climate", climates().value(point.Climate)}});
    }
    return list;
}

QVariantMap Circuitificator::land() const {
    if (isWholeLaid()) return {{"environment", -1}, {"climate", -1}};
    return {{"environment", stageData[currentKM()].Environment}, {"climate", stageData[currentKM()].Climate}};
}

#include "moc_circuitificator.cpp"
