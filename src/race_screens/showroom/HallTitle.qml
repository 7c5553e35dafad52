import QtQuick
import Dossard

/// The head of a panel in the hall: what it shows, and the way back.
Row {
    id: head

    property alias text: title.text
    signal back()

    spacing: Theme.gapSmall

    IconButton {
        id: button
        raised: true
        icon: LayoutMirroring.enabled ? "arrow_forward" : "arrow_back"
        spoken: Words.of("txtBack")
        onClicked: head.back()
    }
    GameText {
        id: title
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - button.width - parent.spacing
        fits: true
        font.pixelSize: Theme.textTitle
        font.weight: Font.DemiBold
    }
}
