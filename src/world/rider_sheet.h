#pragma once

#include "rider_records.h"

#include <functional>

class Connection;

/// A rider from a spreadsheet.
struct ExcelData {
    QString Nombre;
    QString Apellido;
    int Edad = 0;
    int Equipo = 0;
    int Pais = 0;
    StatItem Stats;  ///< without traits
};

/// A sheet that was saved as a text with tabs: a heading, then a line for each rider. Lines with "#N/A" don't
/// count.
struct SheetRow {
    int line = 0;  ///< of the file, from 1
    QStringList cells;
};
struct SheetText {
    QStringList heading;
    QList<SheetRow> rows;
};
constexpr int sheetColumns = 25;  ///< the fields of ExcelData, in their order
SheetText readSheet(const QString& path);

/// Reads the riders of a sheet. What is no number is 0; `sheetFaults` tells of such cells. At an error, which
/// throws, the riders before it are in the list.
void readRiderSheet(const QString& path, QList<ExcelData>& riders);

/// Stores a new rider for each line of a sheet: all or, if `make` throws, none.
using SheetRider = std::function<RiderItem(Connection& world, const ExcelData& line)>;
void insertSheet(Connection& world, const QList<ExcelData>& sheet, const SheetRider& make);

/// The rider with the skills of the sheet, in the speciality that suits him best.
RiderItem riderFromSheet(Connection& connection, const ExcelData& line);

/// One with new skills, who has only the name, team and country of the sheet.
RiderItem newRiderFromSheet(Connection& connection, const ExcelData& line);
