/*
 * Brings names to a form in which lookalikes are equal. Signs without ink are dropped or become
 * blanks first, then width, case and blanks are evened out.
 */
#include "compared_name.h"

#include "same_letters.h"

#include <algorithm>
#include <iterator>

namespace {

bool isAmong(char32_t letter, const auto& letters) {
    return std::ranges::find(letters, letter) != std::end(letters);
}

bool isWideBlank(char32_t letter) {
    constexpr char32_t blanks[] = {0x115F, 0x2800, 0x3164, 0xFFA0};
    return isAmong(letter, blanks);
}

}  // namespace

bool isInvisible(char32_t letter) {
    constexpr char32_t joiners[] = {0x034F, 0x1160, 0x17B4, 0x17B5};
    const bool isVariant = (letter >= 0xFE00 && letter <= 0xFE0F) ||
                           (letter >= 0xE0100 && letter <= 0xE01EF) || (letter >= 0x180B && letter <= 0x180F);
    // Unicode files many of the listed signs under marks, letters or symbols, so the category
    // alone would miss them.
    return QChar::category(letter) == QChar::Other_Format || isVariant || isAmong(letter, joiners) ||
           isWideBlank(letter);
}

QString comparedName(const QString& name) {
    QString seen;
    for (const char32_t letter : name.toUcs4()) {
        if (!isInvisible(letter)) {
            seen += QChar::fromUcs4(letter);
        } else if (isWideBlank(letter)) {
            seen += ' ';
        }
    }
    constexpr auto form = QString::NormalizationForm_KC;
    // Invisible signs have to be gone by now, or they would keep a letter and its accent from
    // being joined. Changing the case can undo the normal form, hence the second pass.
    // simplified() comes last and also merges the blanks put in above.
    return inOneCase(seen.normalized(form)).normalized(form).simplified();
}
