#include "rider_sheet.h"

#include "database_files.h"
#include "log.h"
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
constexpr int fieldCount = firstSkillField + 2 * static_cast<int>(skills.size());

ExcelData readLine(const QString& line) {
    const QStringList fields = line.split('\t');
    if (fields.size() < fieldCount) {
        throw Failure(
            QString("A rider has %1 fields, not %2: %3").arg(fields.size()).arg(fieldCount).arg(line));
    }
    ExcelData rider{fields[0], fields[1], fields[2].toInt(), fields[3].toInt(), fields[4].toInt(), {}};
    int field = firstSkillField;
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
        if (rating <= rider.Average) continue;
        rider.Spec = speciality;
        rider.Average = rating;
        rider.AveragePot = static_cast<float>(std::trunc(potentialRatingOf(rider.Stats, speciality)));
    }
}

}  // namespace

void readRiderSheet(const QString& path, QList<ExcelData>& riders) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly | QFile::Text)) throw Failure(path + ": " + file.errorString());
    QTextStream lines(&file);
    Log::write(lines.readLine());
    riders.clear();
    QString line;
    while (lines.readLineInto(&line)) {
        if (!line.contains("#N/A")) riders.append(readLine(line));
    }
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
    drawTraits(rider.Stats);
    rider.TeamCode = line.Equipo;
    chooseSpeciality(rider);
    drawBody(rider, isWomens(connection));
    rider.Contract.Role = 1;
    return rider;
}
