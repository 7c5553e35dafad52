#include "search_text.h"

#include "name_field.h"

SearchText::SearchText(int mostSpaces, int shortest, int longest) : shortest_(shortest), longest_(longest) {
    const bool isSearch = shortest == 0;  // perhaps for somebody
    onChange([=, this] { setQuietly(tidyText(text(), mostSpaces, isSearch).left(longest_)); });
}

bool SearchText::isTooShort() const { return !isLongEnough(text(), shortest_); }

#include "moc_search_text.cpp"
