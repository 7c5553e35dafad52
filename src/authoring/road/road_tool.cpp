/*
 * Loads a stage and shows a road of tiles on it, with one rider who rides along. LoadRace reads
 * the route and sets up the picture; after that a change of laid_ or pending_ shows only once
 * showRoad has built the course anew and handed it to the picture. physicsStep moves the rider
 * towards nextWp, which append and rideToEnd set just before the road's end. Subclasses join in
 * through begin, hour and townClimate.
 */
#include "road_tool.h"

#include "laid_road.h"
#include "log.h"

namespace {

constexpr int riderCode = 1;

int mostFrequentClimate(const QList<RaceItem>& route) {
    QMap<int, int> points;
    for (const RaceItem& point : route) ++points[point.Climate];
    // The map is sorted, so of climates that are equally frequent the lowest wins. The route
    // mustn't be empty; LoadRace has turned short ones away before.
    return std::max_element(points.begin(), points.end()).key();
}

}  // namespace

void RoadTool::CheckRace(const QString& text) { check(race, text); }
void RoadTool::CheckStage(const QString& text) { check(stage, text); }

void RoadTool::check(int& number, const QString& text) {
    // Text that isn't a number gives 0, which ends in "NO RACE" below.
    number = text.toInt();
    Log::write("RACE : " + text);
    canLoad = false;
    if (race < 1 || stage < 1) {
        raceToLoad = "NO RACE";
    } else {
        const QString found = sqLite.CircuitData(sqLite.paths[0], race, stage);
        // CircuitData answers "1" for a missing race and "2" for a missing stage; other text goes
        // into the title.
        canLoad = found != "1" && found != "2";
        raceToLoad = canLoad        ? QString("RACE %1 %2 Stage %3").arg(race).arg(found).arg(stage)
                     : found == "1" ? "RACE NOT FOUND"
                                    : "STAGE NOT FOUND";
    }
    emit changed();
}

void RoadTool::LoadRace() {
    stageData = sqLite.GetStageProfile(sqLite.paths[0], race, stage);
    if (stageData.size() < 3) {
        raceToLoad = "This stage has no road";
        canLoad = false;
        emit changed();
        return;
    }
    stageGraph_.DrawProfile(stageData);
    headerText = raceToLoad + "\n " + stageData.first().Name + " - " + stageData.last().Name;
    laid_.clear();
    pending_.reset();
    picture_.reset();
    // laid_ has just been cleared, so this course has no tiles.
    start_ = std::make_unique<Course>(stageData, laid_);
    bratis_.stand(*start_, 0);
    // Must come before makePicture, which paints the route in this climate.
    climate_ = mostFrequentClimate(stageData);
    country_ =
        Connection(sqLite.paths[0]).value("SELECT Country FROM Races WHERE RaceCode = ?", race).toInt();
    makePicture();
    isOpen = true;
    begin();
    showRoad();
}

void RoadTool::makePicture() {
    const PictureKit kit{
        .jersey = 3, .jerseyColor = "FFD105", .jerseyColor2 = "1B2A41", .shortsColor = "1B2A41"};
    // `last` keeps the old picture until the end of the method, so that whoever hears the signal
    // can still let go of it.
    const auto last = std::exchange(
        picture_,
        std::make_unique<RacePicture>(
            *start_, PictureLook{.route = pictured(), .kits = {kit}, .country = country_, .hour = hour()}));
    hasJumped_ = true;
    emit changed();  // before the last one goes
}

QList<RaceItem> RoadTool::pictured() const {
    QList<RaceItem> route = stageData;
    // One climate for the whole picture; this is a copy, and stageData keeps the climate of each
    // point.
    for (RaceItem& point : route) point.Climate = climate_;
    return route;
}

QVariantMap RoadTool::point() const {
    if (stageData.isEmpty()) return {};
    return describe(stageData[std::min(currentKM(), points() - 1)]);
}

QVariantMap RoadTool::describe(const RaceItem& point) {
    return {{"km", point.Km},
            {"height", point.Height},
            {"slope", point.Slope},
            {"environment", environments().value(point.Environment)}};
}

QStringList RoadTool::environments() {
    return {"Pueblo",  "Industria", "Huertas", "Bosque",   "Casas sueltas",
            "Camping", "Travesia",  "Ciudad",  "Desierto", "Montaña"};
}

QVariantList RoadTool::outline(int tile) const {
    const std::vector<CourseTile> one = {{.piece = tile}};
    const QList<RaceItem> route(1);
    const LaidRoad road(route, one);
    QVariantList places;
    // The lead-in belongs to no tile and is skipped; x and z give the tile as seen from above.
    for (size_t waypoint = LaidRoad::leadIn; waypoint < road.way.size(); ++waypoint)
        places.append(
            QPointF(static_cast<qreal>(road.way[waypoint].x), static_cast<qreal>(road.way[waypoint].z)));
    return places;
}

CourseTile RoadTool::tileOn(const RaceItem& point, int index, int tile) {
    // A tile is half a kilometre long: index 3 begins at km 1.5.
    return {.km = 0.5F * static_cast<float>(index),
            .piece = tile,
            .ground = pieceGround(tile),
            .environment = point.Environment,
            .climate = point.Climate >= 0 && point.Climate <= 5 ? point.Climate : 0,
            .surface = point.Extra1,
            .slope = point.Slope};
}

void RoadTool::tryOut(std::optional<CourseTile> tile) {
    pending_ = std::move(tile);
    showRoad();
}

void RoadTool::append() {
    // There must be a pending tile; the callers check that.
    laid_.push_back(*pending_);
    pending_.reset();
    // Counted with the new tile, so that physicsStep lets the rider go on over it.
    bratis_.nextWp = currentKM() * waypointsPerTile - 2;
    showRoad();
}

void RoadTool::showRoad() {
    std::vector<CourseTile> shown = laid_;
    if (pending_) shown.push_back(*pending_);
    course_ = std::make_unique<Course>(stageData, shown);
    isCrossing = LaidRoad(stageData, shown).touchesItself();
    const int climate = townClimate().value_or(climate_);
    if (std::exchange(climate_, climate) != climate) {
        country_ = 0;  // a town of another climate stands in a land of its own
        makePicture();
    }
    // Needed after makePicture, too, since that builds on start_, the road without tiles.
    picture_->renew(*course_, pictured());
    emit changed();
}

void RoadTool::rideToEnd() {
    const int end = currentKM() * waypointsPerTile - 2;
    // A rider who is near enough rides on from where he is; one farther back is put one tile
    // before the goal. With nothing laid the goal is −2, and he stays at the start.
    if (bratis_.currentWaypoint >= end - waypointsPerTile) return;
    standAt(end - waypointsPerTile);
    bratis_.nextWp = end;
}

void RoadTool::standAt(int waypoint) {
    bratis_.stand(*course_, waypoint);
    hasJumped_ = true;
}

void RoadTool::physicsStep() {
    constexpr float step = 0.02F;  // s
    if (!picture_) return;
    // Asked before the step, so that a rider who has arrived is shown with speed 0.
    const bool rides = bratis_.currentWaypoint < bratis_.nextWp;
    bratis_.ride(*course_, step);
    const PictureRider rider{
        .code = riderCode, .place = bratis_.place(*course_), .speed = rides ? bratis_.speed : 0};
    picture_->show({rider}, 1);
    // The camera is set only once after a jump or a new picture, and after show has put the rider
    // in his place.
    if (std::exchange(hasJumped_, false)) picture_->follow(riderCode, true);
}

#include "moc_road_tool.cpp"
