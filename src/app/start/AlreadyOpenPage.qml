import QtQuick
import Dossard

/// Shown in the place of the game while another one has the same saves open.
Item {
    LoadingTitle {
        anchors.fill: parent
        isRaised: true
    }
    GameDialog {
        isOpen: true
        icon: "filter_none"
        title: Words.of("txtAlreadyOpen")
        text: Words.of("txtAlreadyOpenText")
        accept: Words.of("txtOk")
        onAccepted: Qt.quit()
    }
}
