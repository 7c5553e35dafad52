#pragma once

#include <QStringList>

/// The device as a report of a fault tells of it: language, system, processors and memory.
QStringList deviceFacts();
/// The model, as its maker calls it; where nobody tells, the operating system's name. `system` is the root of
/// the device's files.
QString deviceModel(const QString& system = "/");
