import QtQuick
import Dossard

/// The title scene alone.
TitleBackdrop {
    GameLogo {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 90 }
        size: 72
    }
}
