#pragma once

#include <QString>

/// Signs that take no ink, whatever kind of letter they count as. Some of them are as wide as a blank.
bool isInvisible(char32_t letter);

/// The same for names that look the same, whatever keys they were typed with: letters in one case and of one
/// width, without signs that nobody sees. Names are compared and searched in this form, never shown.
QString comparedName(const QString& name);
