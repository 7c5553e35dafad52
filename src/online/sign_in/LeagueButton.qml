import QtQuick
import Dossard

/// The way into the online league, on the home page. It calls a player to the start of his race.
Pressable {
    id: button

    required property GoogleCheck screen

    implicitWidth: Math.max(Theme.touch, Theme.isSmall ? written.width + 2 : sign.width + written.width + 30)
    implicitHeight: Theme.touch
    radius: height / 2
    spoken: Words.of("txtPrivacyOnline")
    onClicked: screen.OpenPanel()

    TextMetrics { id: written; font: label.font; text: label.text }
    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.down ? Theme.line : button.hovered ? Theme.raised : "transparent"
    }
    Icon {
        id: sign
        x: Theme.isSmall ? (button.width - width) / 2 : 10
        y: Theme.isSmall ? 4 : (button.height - height) / 2
        name: button.screen.isInRace ? "directions_bike" : button.screen.log ? "how_to_reg" : "public"
        color: label.color
    }
    GameText {
        id: label
        x: Theme.isSmall ? (button.width - width) / 2 : sign.x + sign.width + 6
        y: Theme.isSmall ? sign.y + sign.height : (button.height - height) / 2
        text: !button.screen.isInRace ? Words.of("txtLeague") : button.screen.toStart.text || Words.of("txtRaceIsOn")
        color: button.screen.isInRace ? Theme.accent : Theme.text
        font { pixelSize: Theme.isSmall ? Theme.textLeast : Theme.textBody; weight: Font.DemiBold }
    }
}
