#pragma once

#include <QStringList>

/// The device as a report of a fault tells of it: language, system, processors and memory.
QStringList deviceFacts();
