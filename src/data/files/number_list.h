#pragma once

#include <QList>
#include <QString>

// Lists of whole numbers in text columns: decimal, joined with "!" and nothing else.

/// Throws for anything else, the empty text included.
QList<int> decodeList(const QString& text);
/// An empty list gives the empty text.
QString encodeList(const QList<int>& numbers);
