import QtQuick
import Dossard

/// What a rider can be best at, to be chosen.
Pressable {
    id: tile

    property int speciality         // 1 to 9
    property string text
    property bool isChosen: false

    radius: Theme.radius
    spoken: text
    Accessible.role: Accessible.RadioButton
    Accessible.checkable: true
    Accessible.checked: isChosen

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.isChosen ? Theme.raised : tile.hovered ? Theme.hover : Theme.well
        border { width: tile.isChosen ? 2 : 1; color: tile.isChosen ? Theme.accent : Theme.line }
    }
    Grid {
        id: content
        readonly property bool isFlat: tile.height < 80      // then the name stands beside the sign
        anchors.centerIn: parent
        columns: isFlat ? 2 : 1
        spacing: 8
        horizontalItemAlignment: Grid.AlignHCenter
        verticalItemAlignment: Grid.AlignVCenter

        SpecialityIcon {
            id: sign
            width: content.isFlat ? 28 : 40
            speciality: tile.speciality
            color: tile.isChosen ? Theme.accent : Theme.quiet
        }
        GameText {
            width: content.isFlat ? Math.min(implicitWidth, tile.width - sign.width - 24) : tile.width - 16
            horizontalAlignment: content.isFlat ? Text.AlignLeft : Text.AlignHCenter
            height: content.isFlat ? tile.height - 8 : implicitHeight
            text: tile.text
            fontSizeMode: content.isFlat ? Text.Fit : Text.HorizontalFit    // a long one takes two smaller lines
            minimumPixelSize: Theme.textLeast
            wrapMode: content.isFlat ? Text.WordWrap : Text.NoWrap
            color: tile.isChosen ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textLarge
            font.weight: tile.isChosen ? Font.DemiBold : Font.Medium
        }
    }
}
