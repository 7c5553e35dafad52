import QtQuick
import Dossard

/// The way into the online league, on the home page.
IconButton {
    required property var screen        // the GoogleCheck

    icon: screen.log ? "how_to_reg" : "public"
    spoken: Words.of("txtPrivacyOnline")
    onClicked: screen.OpenPanel()
}
