#pragma once

class Connection;
enum class StaffKind;

/// Adds a candidate whom a club of this level can hire. Does nothing for a kind that isn't staff.
void makeStaff(Connection& connection, StaffKind kind, int clubLevel);
