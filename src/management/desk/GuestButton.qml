import QtQuick
import Dossard

/// The button of the home page's guest, if there is one.
Loader {
    required property Desk manager

    visible: item
    Component.onCompleted: if (manager.guest.button) setSource("qrc:/Dossard/" + manager.guest.button + ".qml", {screen: manager.guest.screen})
}
