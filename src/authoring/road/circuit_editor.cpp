/*
 * Lets an author lay, change and store a stage's road. A tile is tried out as pending, and
 * InstantiateTemp makes it firm in laid_, CodigosCarretera and stageData, which must agree. While
 * Editar is set, the choice applies to the laid stretch in Tramo instead and shows in the picture
 * only, until it is confirmed or leaveStretch takes it back. Nothing reaches the database before
 * GuardarCircuito.
 */
#include "circuit_editor.h"

#include "log.h"
#include "random.h"
#include "trees.h"

namespace {

constexpr int withoutMounds = 16;  // a set of surroundings with an open view
constexpr int noSurroundings = 7;
constexpr RoadCode::Side bare{.environment = noSurroundings};

struct SetRow {
    int set;
    const char* name;
};
constexpr SetRow surroundings[] = {{0, "Village"},
                                   {1, "Works"},
                                   {2, "Orchards"},
                                   {3, "Woods"},
                                   {4, "Single houses"},
                                   {5, "Campsite"},
                                   {6, "Roadside"},
                                   {noSurroundings, "Nothing"},
                                   {withoutMounds, "Open view"}};
constexpr SetRow fences[] = {{0, "None"}, {1, "Barriers"}, {2, "Wall"}};
constexpr SetRow spectators[] = {{0, "Nobody"}, {1, "A few"}, {2, "Some"}, {3, "Many"}, {4, "A crowd"}};
constexpr SetRow vehicles[] = {{0, "None"}, {1, "Cars"}, {2, "Campers"}, {3, "Cars, campers"}};

struct SkyRow {
    const char* name;
    float hour;
};
constexpr std::array skyRows = {SkyRow{"As in the race", 0}, SkyRow{"Morning", 10}, SkyRow{"Noon", 13},
                                SkyRow{"Afternoon", 15.8F}, SkyRow{"Evening", 17.9F}};

// Numbers and labels are separate lists since a set's number isn't always its place: "Open view"
// is at index 8 but stands for 16.
template <class Rows>
QVariantMap listOf(const char* name, const Rows& rows) {
    QVariantList numbers;
    QStringList labels;
    for (const SetRow& row : rows) {
        numbers.append(row.set);
        labels.append(row.name);
    }
    return {{"name", name}, {"numbers", numbers}, {"labels", labels}};
}

// In the order in which sets() gives its lists, which isn't the order of the fields in Side.
QVariantList setsOf(const RoadCode::Side& side) {
    return {side.environment, side.fences, side.spectators, side.vehicles};
}

}  // namespace

QVariantList CircuitEditor::sets() {
    return {listOf("Surroundings", surroundings), listOf("Fences", fences), listOf("Spectators", spectators),
            listOf("Vehicles", vehicles)};
}

void CircuitEditor::begin() {
    CodigosCarretera.clear();
    replaced_.clear();
    Editar = hasChanges = false;
    Tramo = 0;
    choice_ = {};
    takeLandOf(0);
}

QStringList CircuitEditor::skies() {
    QStringList names;
    for (const SkyRow& sky : skyRows) names.append(sky.name);
    return names;
}

float CircuitEditor::hour() const { return skyRows.at(ParametroQueNoSabemosAun).hour; }

void CircuitEditor::Close() {
    isOpen = false;
    emit changed();
}

/// The lists begin with the point's own land.
void CircuitEditor::takeLandOf(int index) {
    // Once the road is whole there is no next point, so the last one counts.
    ground_ = stageData[std::min(index, points() - 1)].Environment;
    choice_.hasSides = true;
    // Grounds above 7 have no surroundings of their own: ground 9 gives sides with 7, nothing,
    // while ground_ stays 9. Fences, spectators and vehicles stay as they were chosen for the tile
    // before.
    for (RoadCode::Side& side : choice_.sides) side.environment = std::clamp(ground_, 0, noSurroundings);
}

CourseTile CircuitEditor::dressed(int index, const RoadCode& code, int ground) const {
    CourseTile tile = tileOn(stageData[index], index, code.tile);
    tile.environment = ground;
    // Seeded by the place, so that a tile keeps its plants however often it is drawn again. Both
    // sides draw from it, the left one first.
    SeededRandom chance(index);
    for (const int side : {left, right}) {
        const RoadCode::Side sets = code.hasSides ? code.sides[side] : bare;
        tile.sides[side] = {.environment = sets.environment,
                            .fences = sets.fences,
                            .spectators = sets.spectators,
                            .vehicles = sets.vehicles,
                            .mounds = sets.environment != withoutMounds,
                            .river = code.tile == riverTown && side == right,
                            .plants = Trees::of(sets.environment, tile.climate).Generate(chance),
                            .houses = Trees::Pueblizator(sets.environment == 0 ? 0 : -1)};
    }
    return tile;
}

void CircuitEditor::PreInstantiate(int code) {
    if (Editar || isWholeLaid()) return;
    choice_.tile = code;
    choice_.hasSides = code < RoadCode::firstTown;
    rideToEnd();
    tryOut(dressed(currentKM(), choice_, ground_));
}

void CircuitEditor::ElegirSuelo(int ground) {
    ground_ = ground;
    showChoice();
}

void CircuitEditor::choose(int side, int RoadCode::Side::*field, int set) {
    // A set is stored plus one in two digits: 98 becomes 99, but 99 would become 100 and spill
    // into the next set.
    if (set < 0 || set > RoadCode::mostSets) return;
    choice_.sides[side].*field = set;
    showChoice();
}

void CircuitEditor::showChoice() {
    // An edited stretch changes in the picture alone, a tile that is being tried out is made
    // again, and otherwise the choice just waits for the next tile.
    if (Editar && Tramo > 0) {
        laid_[Tramo - 1] = dressed(Tramo - 1, choice_, ground_);
        showRoad();
    } else if (pending_) {
        tryOut(dressed(currentKM(), choice_, ground_));
    } else {
        emit changed();
    }
}

void CircuitEditor::InstantiateTemp() {
    const bool isEdit = Editar;
    if (isEdit ? Tramo < 1 : !pending_) return;
    const int index = isEdit ? Tramo - 1 : currentKM();
    const qint64 code = choice_.stored();
    Log::write(QString("codigoCarretera %1").arg(code));
    // The whole point is kept, with its ground, so that PosicionAtras can bring it back.
    if (!isEdit) replaced_.insert(index, stageData[index]);
    stageData[index].Extra2 = code;
    stageData[index].Environment = ground_;
    hasChanges = true;
    if (isEdit) {
        // Must be set before EditarCarretera, which dresses the stretch again from this code and
        // ends the editing.
        CodigosCarretera[index] = code;
        EditarCarretera();
        return;
    }
    CodigosCarretera.append(code);
    takeLandOf(index + 1);
    append();
}

void CircuitEditor::DiscardLast() { tryOut({}); }

void CircuitEditor::PosicionAtras() {
    if (Editar || laid_.size() < 2) return;
    pending_.reset();
    laid_.pop_back();
    CodigosCarretera.removeLast();
    // The tile has left laid_, so currentKM is now its point. One laid since loading gives back
    // what was there. One from the database loses its code, unless codes follow: when the road
    // goes on anew behind stretch 5 of 10, going back over the fifth keeps its code, since points
    // 5 to 9 have theirs.
    if (replaced_.contains(currentKM())) {
        stageData[currentKM()] = replaced_.take(currentKM());
    } else if (!isLaidBehind(currentKM())) {
        stageData[currentKM()].Extra2 = 0;  // else there would be a hole
    }
    hasChanges = true;
    takeLandOf(currentKM());
    standAtEnd();
    showRoad();
}

/// A point without a tile has code 0.
bool CircuitEditor::isLaidBehind(int index) const {
    return std::any_of(stageData.begin() + index + 1, stageData.end(),
                       [](const RaceItem& point) { return point.Extra2 != 0; });
}

void CircuitEditor::goOnFromHere() {
    if (!Editar || Tramo < 1) return;
    // Kept because leaveStretch sets Tramo to 0. The chosen stretch itself stays: with 5, the
    // indices 0 to 4 remain.
    const int last = Tramo;
    leaveStretch();
    laid_.resize(last);
    CodigosCarretera.resize(last);
    EditarCarretera();
}

void CircuitEditor::EditarCarretera() {
    if (laid_.empty()) return;
    Editar = !Editar;
    pending_.reset();
    leaveStretch();
    takeLandOf(currentKM());
    if (!Editar) standAtEnd();
    showRoad();
}

/// It looks as it was confirmed last.
void CircuitEditor::leaveStretch() {
    if (Tramo > 0) {
        const int index = Tramo - 1;
        laid_[index] = dressed(index, RoadCode::of(CodigosCarretera[index]), stageData[index].Environment);
    }
    Tramo = 0;
}

void CircuitEditor::SeleccionarTramo(int stretch) {
    if (!Editar || stretch < 1 || stretch > currentKM()) return;
    leaveStretch();
    Tramo = stretch;
    choice_ = RoadCode::of(CodigosCarretera[stretch - 1]);
    // A tile stored alone, such as 5, tells nothing of its sides. It gets bare ones, so that sets
    // can be chosen for it; its code stays 5 unless that is confirmed.
    if (!choice_.hasSides && choice_.tile < RoadCode::firstTown)
        choice_ = {.tile = choice_.tile, .hasSides = true, .sides = {bare, bare}};
    ground_ = stageData[stretch - 1].Environment;
    standAt((stretch - 1) * waypointsPerTile);
    showRoad();
}

void CircuitEditor::GuardarCircuito() {
    Log::write(QString("CodigosCarretera.Count:%1").arg(CodigosCarretera.size()));
    const bool isStored = succeeded(failureOf([&] {
        inTransaction(sqLite.paths[0], [&](Connection& connection) {
            Statement store = connection.prepare(
                QString("UPDATE X%1 SET Extra2 = ?, Environment = ? WHERE Code = ?").arg(race));
            // Every point is written, not just the laid ones, since PosicionAtras may have changed
            // points behind the road's end.
            for (const RaceItem& point : stageData) store.run(point.Extra2, point.Environment, point.Code);
        });
    }));
    if (isStored) hasChanges = false;
    notice = isStored ? QString("Saved: %1 of %2 points").arg(CodigosCarretera.size()).arg(points())
                      : "The road could not be saved. The log says why.";
    emit changed();
    noticePanel.open();
    after(4, &CircuitEditor::hideNotice);
}

void CircuitEditor::CargarEscenario() {
    LoadRace();
    if (!isOpen) return;
    // The road ends at the last point with a code: if points 0 to 4 of 8 have one, 5 tiles are
    // laid and the author goes on at point 5.
    int laid = points();
    while (laid > 0 && stageData[laid - 1].Extra2 == 0) --laid;
    if (laid == 0) laid = points();  // nobody has been here: the bare stage
    for (int index = 0; index < laid; ++index) {
        const RaceItem& point = stageData[index];
        RoadCode code = RoadCode::of(point.Extra2);
        // The code keeps its vehicles and only the picture goes without, so that storing doesn't
        // remove them.
        CodigosCarretera.append(point.Extra2);
        for (RoadCode::Side& side : code.sides) side.vehicles = 0;  // they come and go
        laid_.push_back(dressed(index, code, point.Environment));
    }
    takeLandOf(currentKM());
    // LoadRace drew the road without tiles, so it must be drawn again before the rider is put at
    // its end.
    showRoad();
    standAtEnd();
}

QVariantMap CircuitEditor::point() const {
    if (!Editar || Tramo < 1) return RoadTool::point();
    return describe(stageData[Tramo - 1]);
}

int CircuitEditor::tile() const { return Editar ? (Tramo > 0 ? choice_.tile : -1) : RoadTool::tile(); }

QList<int> CircuitEditor::stretches() const {
    QList<int> tiles;
    for (const CourseTile& tile : laid_) tiles.append(tile.piece);
    return tiles;
}

QVariantMap CircuitEditor::chosen() const {
    return {{"ground", ground_},
            {"hasSides", choice_.hasSides},
            {"left", setsOf(choice_.sides[left])},
            {"right", setsOf(choice_.sides[right])}};
}

QVariantList CircuitEditor::dataRows() const {
    constexpr int rows = 6;
    QVariantList list;
    // Starts with the point that was laid last: at 10 the rows are 9 to 14, with 10 marked as
    // next; at 0 they are 0 to 5.
    for (int index = std::max(currentKM() - 1, 0); index < points() && list.size() < rows; ++index) {
        QVariantMap row = describe(stageData[index]);
        row["isNext"] = index == currentKM();
        list.append(row);
    }
    return list;
}

void CircuitEditor::hideNotice() { noticePanel.close(); }

#include "moc_circuit_editor.cpp"
