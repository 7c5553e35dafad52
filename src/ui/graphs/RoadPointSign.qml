import QtQuick
import Dossard

/// The sign of a sprint, or of a climb by its category. `icon` as in a ProfileMarker.
Rectangle {
    property int icon: -1
    property string text: ["S", "HC", "1", "2", "3", "4"][icon] ?? ""
    readonly property bool isSprint: text === "S"

    width: Math.max(22, label.implicitWidth + 10)
    height: 18
    radius: 5
    color: isSprint ? Theme.good : Theme.alert

    GameText {
        id: label
        anchors.centerIn: parent
        text: parent.text
        color: parent.isSprint ? Theme.accentInk : Theme.text
        font.pixelSize: Theme.textSmall
        font.weight: Font.Bold
    }
}
