#pragma once

class Connection;

/// Orders the merchandise that is needed most, if any product runs out and it doesn't lead into debt. Tells
/// whether it has ordered one.
bool AutoMerch(Connection& connection, int today);
