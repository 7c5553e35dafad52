#pragma once

/// Ends this process, as if the power failed, before SQLite's next change to a file but `changes`.
void failPowerAfter(int changes);
