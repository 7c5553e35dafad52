#pragma once

#include "save_records.h"

#include <optional>

class Connection;

/// The row that the list of careers has to have for a career; `listed` is the one that it has, if it has one.
///
/// A career's file holds a copy of its row. Where the two differ, the career is right: its file may have been
/// put back from an older one, or the list may be damaged. The list knows better only when the career was
/// opened last. A career from before there were copies, whose row is lost, is asked for its club, its manager
/// and its last night. Nothing if the career was never finished being made. Throws if it can't be read.
std::optional<GameDataItem> rowOfCareer(Connection& career, const GameDataItem& listed = {});

/// Whether the career holds its copy.
bool hasOwnRow(Connection& career);
