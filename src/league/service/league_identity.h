#pragma once

#include <QString>

// The sign-in provider's identifier of a user opens his account, so the league keeps only a salted hash of
// it.

QString hashOfIdentifier(const QString& identifier);
bool isIdentifier(const QString& identifier, const QString& hash);
