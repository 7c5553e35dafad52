import QtQuick
import Dossard

/// The way into the online league, on the home page.
Pressable {
    id: button

    required property GoogleCheck screen

    implicitWidth: Math.max(Theme.touch, Theme.isSmall ? label.width : label.x + label.width + 14)
    implicitHeight: Theme.touch
    radius: height / 2
    spoken: Words.of("txtPrivacyOnline")
    onClicked: screen.OpenPanel()

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: button.down ? Theme.line : button.hovered ? Theme.raised : "transparent"
    }
    Icon {
        id: sign
        x: Theme.isSmall ? (button.width - width) / 2 : 10
        y: Theme.isSmall ? 4 : (button.height - height) / 2
        name: button.screen.log ? "how_to_reg" : "public"
    }
    GameText {
        id: label
        x: Theme.isSmall ? (button.width - width) / 2 : sign.x + sign.width + 6
        y: Theme.isSmall ? sign.y + sign.height : (button.height - height) / 2
        text: Words.of("txtLeague")
        font { pixelSize: Theme.isSmall ? Theme.textLeast : Theme.textBody; weight: Font.DemiBold }
    }
}
