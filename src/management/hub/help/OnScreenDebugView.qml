import QtQuick
import Dossard

/// How headquarters stand, in a corner of the screen. In developers' builds only.
Column {
    id: view

    required property OnScreenDebug screen

    padding: Theme.gapSmall

    Repeater {
        model: view.screen.lines
        GameText {
            required property string modelData
            text: modelData
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
    FrameRate {}
}
