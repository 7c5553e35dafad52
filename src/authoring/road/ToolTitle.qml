import QtQuick
import Dossard

/// The header of a tool at work: the race and its stage, and the towns at both ends.
Row {
    id: title

    required property var screen        // a RoadTool
    property bool canClose: true
    signal closed()

    readonly property var lines: screen.headerText.split("\n")

    spacing: 14
    IconButton {
        anchors.verticalCenter: parent.verticalCenter
        visible: title.canClose
        raised: true
        icon: "arrow_back"
        spoken: Words.of("txtBack")
        onClicked: title.closed()
    }
    Column {
        anchors.verticalCenter: parent.verticalCenter
        GameText { width: Theme.isSmall ? Math.min(implicitWidth, 200) : implicitWidth; text: title.lines[0]; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
        GameText { width: Theme.isSmall ? Math.min(implicitWidth, 200) : implicitWidth; text: (title.lines[1] ?? "").trim(); color: Theme.quiet; font.pixelSize: Theme.textSmall + 1 }
    }
}
