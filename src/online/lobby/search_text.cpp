#include "search_text.h"

#include "name_field.h"

SearchText::SearchText(int mostSpaces, int shortest) : shortest_(shortest) {
    onChange([this, mostSpaces] { setQuietly(tidyText(text(), mostSpaces)); });
}

bool SearchText::isTooShort() const { return !isLongEnough(text(), shortest_); }

#include "moc_search_text.cpp"
