import QtQuick
import Dossard

/// Work that shows that it goes on, and a mark that beats for ever below it.
Item {
    BusyBar {}
    Column {
        ActionButton { text: "Sign" }
        Rectangle {
            visible: false
            width: 20
            height: 20
            BeatLerp on scale { loops: Animation.Infinite }
        }
    }
}
