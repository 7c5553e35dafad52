#pragma once

#include <QStringList>

/// Shows these drawings in every language, on a desktop and on phones down to the smallest, and names the
/// texts in them that are cut off, cover others or leave the window, and covered buttons, with all that is
/// logged meanwhile. Names may be cut: a text is one if it stands in two languages that share no letters.
/// Returns 1 if there is something to mend.
int readTexts(const QStringList& drawings);
