/*
 * Reads the stage tables into recipes, one row for each feature of a road. readFeature checks a
 * row by itself, then readFile checks it against the rows before it and adds it to the last stage.
 * Code behind a row.fail counts on it to throw and not return. The list of stages is shared by all
 * files, so the order of files and rows is the order of the stages.
 */
#include "route_recipe.h"

#include "table_file.h"

#include <QDir>
#include <QHash>

#include <algorithm>

namespace {

using Kind = RouteFeature::Kind;
using Shape = RouteFeature::Shape;

const QHash<QString, Kind> kinds = {
    {"start", Kind::start}, {"finish", Kind::finish},   {"town", Kind::town},     {"sprint", Kind::sprint},
    {"climb", Kind::climb}, {"cobbles", Kind::cobbles}, {"gravel", Kind::gravel},
};

const QHash<QString, Shape> shapesByWord = {
    {"steady", Shape::steady},
    {"uneven", Shape::uneven},
    {"early", Shape::early},
    {"late", Shape::late},
};

/// An empty cell is written "-", so that it can be seen.
bool given(const TableFile::Row& row, const QString& column) { return row.text(column) != "-"; }

// The result points into `lands` itself. The road builder subtracts `lands` from such pointers to
// get an index, so a copy of an entry wouldn't do.
const Land* findLand(const QString& word) {
    const auto land = std::find_if(std::begin(lands), std::end(lands), [&](const Land& candidate) {
        return word == QLatin1String(candidate.word.data(), qsizetype(candidate.word.size()));
    });
    return land == std::end(lands) ? nullptr : land;
}

/// The word in column How: the land of a start or town, the shape of a climb or "cobbled".
void readManner(const TableFile::Row& row, RouteFeature& feature) {
    // Without a word the shape stays steady and the land goes on unchanged.
    if (!given(row, "How")) return;
    const QString word = row.text("How");
    if (feature.rises() && shapesByWord.contains(word)) {
        feature.shape = shapesByWord[word];
    } else if (feature.rises() && word == "cobbled") {
        feature.cobbled = true;
    } else if (!feature.rises() && findLand(word)) {
        feature.land = findLand(word);
    } else {
        row.fail('"' + word + "\" doesn't tell how this is");
    }
}

RouteFeature readFeature(const TableFile::Row& row) {
    RouteFeature feature;
    const auto kind = kinds.constFind(row.text("What"));
    if (kind == kinds.constEnd()) row.fail('"' + row.text("What") + "\" is nothing a road can have");
    feature.kind = *kind;
    feature.km = row.real("Km");
    feature.name = row.text("Name");
    if (given(row, "Height")) feature.height = row.integer("Height");
    if (given(row, "Length")) feature.length = row.real("Length");
    if (given(row, "Slope")) feature.slope = row.real("Slope");
    // Only after length and slope are read, since rises() decides which words are allowed.
    readManner(row, feature);
    if (feature.kind == Kind::climb && !feature.rises()) row.fail("a climb needs a length and a slope");
    for (const double place : {feature.km, feature.length}) {
        // Km 12.5 doubles to 25 and passes; 12.3 gives 24.6 and fails. Halves are exact in a
        // double, so comparing with != is sound here.
        if (place * 2 != qRound(place * 2)) row.fail("roads are measured in steps of 500 m");
    }
    return feature;
}

/// The road up begins behind whatever has an altitude of its own.
void checkRoom(const StageRecipe& stage, const RouteFeature& climb, const TableFile::Row& row) {
    // A climb of 8 km with its top at km 50 begins at km 42. A town at km 45 with a height of its
    // own is refused, one without a height is not, and a summit exactly at km 42 is fine.
    for (const RouteFeature& before : stage.features) {
        if ((before.height || before.rises()) && before.km > climb.foot()) {
            row.fail(QString("the climb begins at km %1, before %2").arg(climb.foot()).arg(before.name));
        }
    }
}

void readFile(const QString& path, std::vector<StageRecipe>& stages) {
    const TableFile table(path);
    for (const TableFile::Row& row : table.rows()) {
        const RouteFeature feature = readFeature(row);
        const int race = row.integer("Race");
        const int stage = row.integer("Stage");
        if (feature.kind == Kind::start) {
            // back() is valid here: a new stage gets its start at the end of the same pass, so no
            // stage is without features when the next row comes.
            if (!stages.empty() && stages.back().features.back().kind != Kind::finish) {
                row.fail("the stage before has no finish");
            }
            // The start itself is added below, with all other features.
            stages.push_back({race, stage, {}});
        } else if (stages.empty() || stages.back().race != race || stages.back().stage != stage) {
            row.fail("a stage begins with its start");
        } else if (stages.back().features.back().kind == Kind::finish) {
            row.fail("the road goes on behind the finish");
        } else if (feature.km < stages.back().features.back().km) {
            // The same kilometre is allowed, so a town and a sprint can share a point.
            row.fail("this lies before the row above");
        } else if (feature.rises()) {
            checkRoom(stages.back(), feature, row);
        }
        stages.back().features.push_back(feature);
    }
}

}  // namespace

std::vector<StageRecipe> readStages(const QString& folder) {
    std::vector<StageRecipe> stages;
    // Sorted by name, so that the stages come in the same order on every system.
    for (const QString& file : QDir(folder).entryList({"stages*.tsv"}, QDir::Files, QDir::Name)) {
        readFile(folder + '/' + file, stages);
    }
    return stages;
}
