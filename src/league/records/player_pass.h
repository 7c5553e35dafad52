#pragma once

#include <QString>

/// What a player shows to the host of his race. The service makes it from the host's own password, which
/// no player ever sees, so that nobody can sit down in another one's place.
QString passOfPlayer(const QString& hostPass, int UserCode);
