#pragma once

class Connection;

/// Orders the merchandise that is needed most among what doesn't lead into debt, if any product runs out.
/// Tells whether it has ordered one.
bool AutoMerch(Connection& connection, int today);
