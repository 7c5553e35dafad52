import QtQuick
import Dossard

/// The nine specialities, and what a rider of the chosen one is good for.
Row {
    id: guide

    required property HelpScreen screen

    spacing: Theme.margin

    Grid {
        id: kinds
        width: parent.width * 0.5
        columns: 3
        spacing: 10

        Repeater {
            model: 9

            Pressable {
                id: kind
                required property int index
                readonly property bool isChosen: index + 1 === guide.screen.speciality

                width: (kinds.width - 2 * kinds.spacing) / 3
                height: Theme.isSmall ? 78 : 112
                radius: Theme.radius
                spoken: sign.title
                onClicked: guide.screen.SwitchSpec(index + 1)

                Rectangle {
                    anchors.fill: parent
                    radius: kind.radius
                    color: kind.isChosen || kind.hovered ? Theme.raised : Theme.well
                    border { width: kind.isChosen ? 2 : 0; color: Theme.accent }
                }
                SpecialityIcon {
                    id: sign
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 10 : 20 }
                    width: Theme.isSmall ? 28 : 38
                    speciality: kind.index + 1
                }
                TightText {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8; bottomMargin: Theme.isSmall ? 8 : 14 }
                    horizontalAlignment: Text.AlignHCenter
                    text: sign.title
                    font.weight: Font.DemiBold
                }
            }
        }
    }
    Column {
        width: parent.width * 0.5 - parent.spacing
        spacing: Theme.isSmall ? 6 : 14

        SpecialityIcon {
            id: big
            anchors.left: parent.left
            visible: !Theme.isSmall
            width: 72
            speciality: guide.screen.speciality
        }
        GameText {
            width: parent.width
            text: big.title
            font.pixelSize: Theme.textHuge
            font.weight: Font.Bold
        }
        GameText {
            width: parent.width
            wrapMode: Text.Wrap
            text: Words.of("txtHelpSpeciality" + guide.screen.speciality)
            color: Theme.quiet
            font.pixelSize: Theme.textLarge
            lineHeight: 1.2
        }
        SectionTitle {
            width: parent.width
            topPadding: Theme.isSmall ? 0 : 8
            text: Words.of("txtCountsMost")
        }
        Column {
            width: parent.width

            Repeater {
                model: guide.screen.skills

                GaugeRow {
                    required property countingSkill modelData
                    width: parent.width
                    text: Words.of(modelData.name)
                    value: modelData.weight
                    number: ""
                    color: Theme.accent
                }
            }
        }
    }
}
