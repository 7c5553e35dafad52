#include "search_text.h"

#include <QRegularExpression>

SearchText::SearchText(int mostSpaces, int shortest) : shortest_(shortest) {
    onChange([this, mostSpaces] {
        static const QRegularExpression punctuation("[^\\p{L}\\p{Mn}\\p{Nd}\\p{Pc}\\p{Z}\\s]");
        QString tidy = text();
        if (tidy.size() != 1) {
            tidy.remove(punctuation);
        } else if (tidy == " ") {
            tidy.clear();
        }
        if (mostSpaces != anySpaces && tidy.count(' ') > mostSpaces) tidy.chop(1);
        setQuietly(tidy);
    });
}

#include "moc_search_text.cpp"
