#pragma once

#include <QStringList>

class Connection;

/// How old riders can be whom somebody types or imports.
constexpr int youngestRider = 17, oldestRider = 42;  // years

/// What is wrong with a sheet of riders for this world, told before anybody is in it: a line for each cell,
/// with its place and what stands there. Throws if the sheet can't be read at all.
QStringList sheetFaults(const QString& path, Connection& world);
