import QtQuick
import Dossard

/// What the chosen rider can do: on this road, by its slope, and altogether.
SidePanel {
    id: panel

    required property LiveRace screen
    property var facts: []              // beside the speciality: texts, the first one stands out
    readonly property liveStats stats: screen.stats
    readonly property SlopeNames slopes: SlopeNames { between: [[-5, -2], [-1, 1], [2, 3], [4, 5], [6, 10]] }
    readonly property int rowHeight: Theme.isSmall ? 25 : 29

    bodyHeight: screen.atribs ? stats.skills.length * rowHeight : 28 + slopes.names.length * rowHeight
    head: ChoiceRow {
        labels: [Words.of("txtOnTheRoad"), Words.of("txtAbilities")]
        chosen: panel.screen.atribs ? 1 : 0
        onPicked: index => {
            if (index !== chosen)
                panel.screen.SwitchAtribStats()
        }
    }
    onClosed: screen.OpenStats()

    Column {
        anchors.fill: parent
        visible: !panel.screen.atribs

        Row {
            anchors.left: parent.left
            leftPadding: 8
            rightPadding: 8
            height: 28
            spacing: 12

            SpecialityIcon { anchors.verticalCenter: parent.verticalCenter; speciality: panel.stats.speciality }
            Repeater {
                model: panel.facts
                GameText {
                    required property string modelData
                    required property int index
                    height: parent.height
                    text: modelData
                    color: index ? Theme.quiet : Theme.text
                    font.weight: index ? Font.Normal : Font.Bold
                }
            }
        }
        Repeater {
            model: panel.stats.slopes
            Rectangle {             // the slope under the rider is lit
                id: slope
                required property int modelData
                required property int index
                readonly property bool isHere: index === panel.stats.slope
                width: parent.width
                height: panel.rowHeight
                radius: 6
                color: isHere ? Qt.alpha(Theme.chosen, 0.6) : "transparent"

                GameText {
                    anchors { left: parent.left; leftMargin: 8 }
                    width: 96
                    height: parent.height
                    text: panel.slopes.names[slope.index]
                    color: slope.isHere ? Theme.text : Theme.quiet
                    font.pixelSize: 13
                    font.weight: slope.isHere ? Font.DemiBold : Font.Normal
                }
                Gauge {
                    anchors { left: parent.left; leftMargin: 108; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                    value: slope.modelData
                }
            }
        }
    }
    Item {
        anchors { fill: parent; leftMargin: 8; rightMargin: 8 }
        visible: panel.screen.atribs

        ScrollArea {
            anchors.fill: parent
            spacing: 0
            Repeater {
                model: panel.stats.skills
                Item {
                    id: skill
                    required property liveSkill modelData
                    readonly property bool isBetterLow: modelData.word === "txtTiredness"
                    width: parent.width
                    implicitHeight: panel.rowHeight

                    GameText { id: name; anchors.left: parent.left; width: 118; height: parent.height; text: Words.of(skill.modelData.word); fits: true; color: Theme.quiet }
                    Gauge {
                        anchors { left: name.right; leftMargin: 8; right: number.left; verticalCenter: parent.verticalCenter }
                        value: skill.modelData.value
                        color: Theme.band(skill.isBetterLow ? 100 - value : value)
                    }
                    NumberText { id: number; anchors.right: parent.right; width: 36; height: parent.height; text: skill.modelData.value }
                }
            }
        }
    }
}
