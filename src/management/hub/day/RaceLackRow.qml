import QtQuick
import Dossard

/// Something that the team needs for a race and lacks, with how much of it there is. Leads to where it can be had.
Pressable {
    id: lack

    required property PasoDia screen
    property string icon
    property string text
    property string value
    property bool isMissing: true       // or only just enough
    property string opens               // the operation that opens the room

    width: parent.width
    height: visible ? Theme.isSmall ? Math.ceil(Theme.reach) : 54 : 0
    radius: Theme.radiusSmall
    spoken: text
    onClicked: {
        screen.CloseRaceBlockPanel()
        screen.manager.screenWith(opens)[opens]()
    }

    Rectangle {
        anchors.fill: parent
        radius: lack.radius
        color: lack.down ? Theme.line : lack.hovered ? Theme.raised : Theme.well
    }
    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        name: lack.icon
        color: lack.isMissing ? Theme.dangerText : Theme.quiet
    }
    GameText {
        anchors { left: sign.right; right: figure.left; margins: 12; verticalCenter: parent.verticalCenter }
        text: lack.text
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    NumberText {
        id: figure
        anchors { right: way.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        text: lack.value
        color: lack.isMissing ? Theme.dangerText : Theme.text
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
    WayOn { id: way }
}
