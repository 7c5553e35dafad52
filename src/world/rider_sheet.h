#pragma once

#include "rider_records.h"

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

/// Reads a sheet that was saved as a text with tabs: a heading, then a line for each rider with the fields of
/// ExcelData in their order. Lines with "#N/A" don't count, and what is no number is 0. At an error, which
/// throws, the riders before it are in the list.
void readRiderSheet(const QString& path, QList<ExcelData>& riders);

/// The rider with the skills of the sheet, in the speciality that suits him best.
RiderItem riderFromSheet(Connection& connection, const ExcelData& line);
