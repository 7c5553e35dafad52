import QtQuick
import Dossard

/// A line for a name. Its `field`, a `NameField`, knows what the name may be.
CheckedInput {
    required property NameField field

    isWrong: field.isWrong
    told: field.hasWordTooMany ? Words.with("txtWordsAtMost", field.mostWords) : ""
    control: field.input
    longest: field.longest
}
