import QtQuick
import Dossard

/// What the chosen rider can do on each kind of road. The one under the wheels is lit.
SidePanel {
    id: panel

    required property RaceClient screen
    readonly property onlineStats stats: screen.stats
    readonly property SlopeNames slopes: SlopeNames { between: [[-5, -3], [-2, 2], [3, 6]] }
    readonly property real rowHeight: Math.min(Theme.isSmall ? 27 : 31, bodyRoom / 7)

    head: Item {
        GameText {
            id: name
            anchors { left: parent.left; right: parent.right; leftMargin: 8 }
            text: panel.screen.rider.name
            fits: true
            font { pixelSize: Theme.textLarge; weight: Font.Bold }
        }
        Row {
            anchors { left: name.left; top: name.bottom; topMargin: 1 }
            height: 20
            spacing: 10
            SpecialityIcon { anchors.verticalCenter: parent.verticalCenter; width: 18; speciality: panel.stats.speciality }
            GameText { height: parent.height; text: "G" + panel.stats.group; font.weight: Font.Bold }
            GameText { height: parent.height; text: Words.kilometres(panel.stats.km, 1); color: Theme.quiet }
            GameText { height: parent.height; visible: text; text: panel.stats.slopeText; color: Theme.quiet }
            GameText {
                height: parent.height
                visible: panel.stats.speed
                text: Words.with("txtKilometresPerHour", Words.number(panel.stats.speed))
                color: Theme.quiet
            }
        }
    }
    bodyHeight: 7 * rowHeight
    onClosed: screen.CloseSide()

    Column {
        anchors.fill: parent

        Repeater {
            model: [...panel.stats.slopes, panel.stats.sprint, panel.stats.mountain]
            Rectangle {
                id: row
                required property int modelData
                required property int index
                width: parent.width
                height: panel.rowHeight
                radius: 6
                color: index === panel.stats.slope ? Qt.alpha(Theme.chosen, 0.6) : "transparent"

                GaugeRow {
                    anchors { fill: parent; leftMargin: 8; rightMargin: 8 }
                    text: panel.slopes.names[row.index] ?? Words.of(row.index === 5 ? "txtSprint" : "txtMountain")
                    value: row.modelData
                }
            }
        }
    }
}
