pragma Singleton
import QtQuick
import Dossard

/// What lies above every screen: the opened list of a `DropDown`, and the bubble that explains a press
/// that did nothing.
QtObject {
    property Item item          // set by the frame
    property Item explained
    property string explanation

    /// Shows `text` at `at`; an empty text takes the bubble away.
    function explain(at, text) {
        if (text)
            explanation = text
        explained = text ? at : null
    }

    /// The same for a press that did nothing: the text blinks.
    function warn(at, text) {
        explain(at, text)
        if (text)
            warned()
    }
    signal warned()
}
