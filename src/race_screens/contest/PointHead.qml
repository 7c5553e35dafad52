import QtQuick
import Dossard

/// The sprint, climb or finish that the race has come to, where the stage's strip stands otherwise.
Glass {
    id: head

    required property contestedPoint point
    property string note                // at the end: what goes on

    readonly property string kind: point.isFinish ? Words.of("txtFinish") : point.isClimb ? Words.with("txtClimbCategory", point.category || "HC") : Words.of("txtIntermediateSprint")

    component Value: Column {
        property alias text: value.text
        property alias label: name.text
        anchors.verticalCenter: parent.verticalCenter
        GameText { id: value; anchors.horizontalCenter: parent.horizontalCenter; font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
        GameText { id: name; anchors.horizontalCenter: parent.horizontalCenter; color: Theme.quiet; font.pixelSize: Theme.textSmall }
    }

    RoadPointSign {
        id: sign
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        visible: icon >= 0
        scale: 1.3
        icon: head.point.sign
    }
    Icon {
        anchors.centerIn: sign
        visible: !sign.visible
        name: "sports_score"
        size: 28
        color: Theme.accent
    }
    Column {
        anchors { left: sign.right; leftMargin: 16; right: facts.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
        GameText { width: parent.width; text: head.point.name; fits: true; font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle; font.weight: Font.Bold }
        GameText { width: parent.width; text: head.kind; fits: true; color: Theme.quiet; font.pixelSize: Theme.textSmall }
    }
    Row {
        id: facts
        anchors { right: state.left; rightMargin: Theme.isSmall ? 16 : 28 }
        height: parent.height
        spacing: Theme.isSmall ? 18 : 32

        Value { text: Words.number(head.point.km, 1); label: Words.with("txtKilometres", "").trim() }
        Value { text: head.point.slope; label: Words.of("txtSlope") }
        Value { text: "G" + head.point.group; label: Words.with("txtRidersNumber", head.point.riders) }
    }
    Rectangle {
        id: state
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        width: words.width + 24
        height: 32
        radius: 16
        color: Theme.well
        Row {
            id: words
            anchors.centerIn: parent
            spacing: 6
            Icon { anchors.verticalCenter: parent.verticalCenter; name: head.note ? "directions_bike" : "pause"; size: 16; color: Theme.quiet }
            GameText { anchors.verticalCenter: parent.verticalCenter; text: head.note || Words.of("txtRaceWaits"); color: Theme.quiet; font.pixelSize: Theme.textSmall + 1 }
        }
    }
}
