#pragma once

class Connection;

/// Orders the merchandise that is needed most, if any product runs out; at most one a day, and none that
/// leads into debt.
void AutoMerch(Connection& connection, int today);
