import QtQuick
import Dossard

/// Notes what is done to it.
Item {
    id: page

    property string heard
    function hear(what) { heard += " " + what }

    ActionButton { id: sign; width: 300; text: "Sign"; countsOnce: false; onClicked: page.hear("tap") }
    TextInputBox { y: 100; width: 300; onTyped: text => page.hear(text) }
    ListView {
        y: 200
        width: 300
        height: 300
        contentHeight: 900
        onMovementStarted: page.hear("swipe")
    }
    FingerArea { x: 400; width: 300; height: 300; onTouched: page.hear("down"); onMoved: page.hear("move") }
    GameText { y: 600; text: page.heard }
}
