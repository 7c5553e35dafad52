import QtQuick
import Dossard

/// How many frames a second the display shows, for a corner of the screen.
GameText {
    text: meter.dataLabel
    color: Theme.quiet
    font.pixelSize: Theme.textSmall

    FPS { id: meter }
    FrameAnimation {
        running: true
        onTriggered: meter.frame(frameTime)
    }
}
