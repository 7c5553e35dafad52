/*
 * Tidies the text on each change, so that whoever reads it gets it already cut to the permitted
 * spaces and length.
 */
#include "search_text.h"

SearchText::SearchText(int mostSpaces, int shortest, int longest)
    : mostSpaces_(mostSpaces), shortest_(shortest), longest_(longest) {
    onChange([this] { tidy(); });
}

void SearchText::tidy() {
    const bool isSearch = shortest_ == 0;  // perhaps for somebody
    const QString typed = text();
    const QString tidied = tidyText(typed, mostSpaces_, isSearch).left(longest_);
    hasWordTooMany_ = lastWord_.isPassed(typed, tidied, mostSpaces_);
    // A search with a word too many falls back to the last full text, unless that is empty.
    const bool endsBefore = isSearch && hasWordTooMany_ && !lastWord_.full().isEmpty();
    setQuietly(endsBefore ? lastWord_.full() : tidied);
    emit changed();
}

bool SearchText::isTooShort() const { return !isLongEnough(text(), shortest_); }

#include "moc_search_text.cpp"
