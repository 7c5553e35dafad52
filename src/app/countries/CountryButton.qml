import QtQuick
import Dossard

/// The chosen country, which opens the list when it's pressed. `none` stands there while it is 0.
Pressable {
    id: button

    property int country
    property string none
    property bool isWrong: false
    readonly property string text: country > 0 ? Words.country(country) : none || Words.of("txtChooseCountry")

    height: 48
    radius: 10
    spoken: text

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.hovered ? Theme.hover : Theme.well
        border.color: button.isWrong ? Theme.danger : Theme.line
    }
    Flag {
        id: flag
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        visible: button.country > 0
        width: visible ? 32 : 0
        country: button.country
    }
    GameText {
        anchors { left: flag.right; leftMargin: flag.visible ? 12 : 0; right: arrow.left; verticalCenter: parent.verticalCenter }
        text: button.text
        fits: true
        color: button.country > 0 || button.none ? Theme.text : Theme.faint
        font.pixelSize: Theme.textLarge
    }
    Icon {
        id: arrow
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        name: "public"
        size: 22
        color: Theme.quiet
    }
}
