/*
 * Turns lines of a tabbed text into riders and stores them. Reading splits the file into numbered
 * rows and those into typed records; insertSheet then passes each record to a function such as
 * riderFromSheet, which keeps the skills, or newRiderFromSheet, which draws new ones.
 */
#include "rider_sheet.h"

#include "database_files.h"
#include "log.h"
#include "new_rider.h"
#include "random.h"
#include "rating_weights.h"
#include "rider_attributes.h"
#include "rider_body.h"
#include "rider_creation.h"
#include "skills.h"

#include <QFile>
#include <QTextStream>

#include <cmath>

namespace {

constexpr int firstSkillField = 5;
// Five personal fields and a pair for each of ten skills make 25; a change to the skills stops the
// build here.
static_assert(sheetColumns == firstSkillField + 2 * skills.size());

ExcelData riderIn(const QStringList& fields) {
    if (fields.size() < sheetColumns) {
        throw Failure(QString("A rider has %1 fields, not %2: %3")
                          .arg(fields.size())
                          .arg(sheetColumns)
                          .arg(fields.join('\t')));
    }
    ExcelData rider{fields[0], fields[1], fields[2].toInt(), fields[3].toInt(), fields[4].toInt(), {}};
    int field = firstSkillField;
    // Value and potential alternate: fields 5 and 6 belong to the first skill, 7 and 8 to the
    // second.
    for (const Skill& skill : skills) {
        rider.Stats.*skill.value = fields[field++].toFloat();
        rider.Stats.*skill.potential = fields[field++].toFloat();
    }
    return rider;
}

/// The speciality in which he is rated highest; 0 if he has no skills.
void chooseSpeciality(RiderItem& rider) {
    for (int speciality = 1; speciality <= 9; ++speciality) {
        const auto rating = static_cast<float>(std::trunc(ratingOf(rider.Stats, speciality)));
        // Ratings are compared without their fraction, so 78.2 and 78.9 tie and the lower
        // speciality number stays.
        if (rating <= rider.Average) continue;
        rider.Spec = speciality;
        rider.Average = rating;
        rider.AveragePot = static_cast<float>(std::trunc(potentialRatingOf(rider.Stats, speciality)));
    }
}

}  // namespace

SheetText readSheet(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly | QFile::Text)) throw Failure(path + ": " + file.errorString());
    QTextStream lines(&file);
    SheetText sheet{lines.readLine().split('\t'), {}};
    QString line;
    for (int number = 2; lines.readLineInto(&line); ++number) {
        if (!line.contains("#N/A")) sheet.rows.append({number, line.split('\t')});
    }
    return sheet;
}

void readRiderSheet(const QString& path, QList<ExcelData>& riders) {
    // Read before the list is cleared: a file that can't be opened leaves the old riders in place.
    const SheetText sheet = readSheet(path);
    Log::write(sheet.heading.join('\t'));
    riders.clear();
    for (const SheetRow& row : sheet.rows) riders.append(riderIn(row.cells));
}

void insertSheet(Connection& world, const QList<ExcelData>& sheet, const SheetRider& make) {
    Transaction transaction(world);
    for (const ExcelData& line : sheet) insertRider(world, make(world, line), 0);
    transaction.commit();
}

RiderItem riderFromSheet(Connection& connection, const ExcelData& line) {
    RiderItem rider;
    rider.Country = line.Pais;
    rider.Region = anyRegion(connection, line.Pais);
    rider.Name = line.Nombre;
    rider.Surname = line.Apellido;
    rider.Age = line.Edad;
    rider.Face = drawFace(looksOfCountry(connection, line.Pais));
    rider.Stats = line.Stats;
    // Has to follow the copy of the skills, which would overwrite the traits.
    drawTraits(rider.Stats);
    rider.TeamCode = line.Equipo;
    // Sets the speciality from which drawBody takes height and weight, so it comes first.
    chooseSpeciality(rider);
    drawBody(rider, isWomens(connection));
    rider.Contract.Role = 1;
    return rider;
}

RiderItem newRiderFromSheet(Connection& connection, const ExcelData& line) {
    // Few leaders, many helpers
    constexpr std::array pool = {1, 2, 3, 4, 4, 4, 5, 5, 6, 7, 8, 8, 8, 8, 8, 9, 9, 9};
    RiderWish wish;
    wish.country = line.Pais;
    wish.region = anyRegion(connection, line.Pais);
    // Repeats are weights: 8 fills five of the 18 entries, 2 only one.
    wish.speciality = Random::source().oneOf(pool);
    wish.name = line.Nombre;
    wish.surname = line.Apellido;
    wish.team = line.Equipo;
    return makeRider(connection, wish);
}
