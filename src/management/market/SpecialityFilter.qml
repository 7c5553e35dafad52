import QtQuick
import Dossard

/// Any speciality, or one of the nine. Where there is room, their names stand below the signs.
FilterGroup {
    id: filter

    required property int speciality    // 0 for any
    property real tileHeight: Theme.touch
    signal picked(int speciality)

    text: Words.of("txtSpeciality")

    Grid {
        id: tiles
        width: parent.width
        columns: 5
        spacing: 6

        Repeater {
            model: 10

            Pressable {
                id: tile
                required property int index
                readonly property bool isChosen: index === filter.speciality
                readonly property bool isNamed: width > 80
                readonly property color ink: isChosen ? Theme.text : Theme.quiet

                width: (tiles.width - 4 * tiles.spacing) / 5
                height: filter.tileHeight
                spoken: name.text
                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: isChosen
                onClicked: filter.picked(index)

                ChoiceGround { owner: tile }
                Column {
                    anchors.centerIn: parent
                    spacing: 4

                    Icon {
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: tile.index === 0
                        name: "groups"
                        size: sign.width
                        color: tile.ink
                    }
                    SpecialityIcon {
                        id: sign
                        anchors.horizontalCenter: parent.horizontalCenter
                        visible: tile.index > 0
                        width: tile.isNamed ? 30 : 22
                        speciality: tile.index
                        color: tile.ink
                    }
                    GameText {
                        id: name
                        width: tile.width - (Theme.isSmall ? 2 : 10)
                        visible: tile.isNamed
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.WordWrap
                        maximumLineCount: 2
                        lineHeight: 0.9
                        text: tile.index ? sign.title : Words.of("txtRandom")
                        fits: true
                        color: tile.ink
                        font.pixelSize: Theme.textSmall + 1
                        font.weight: Font.Medium
                    }
                }
            }
        }
    }
}
