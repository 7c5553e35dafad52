import QtQuick
import Dossard

/// The management scene: the page of the window in play. Pages stay as they were left until they are shown
/// again, with their list at the same place.
FocusScope {
    id: view

    required property var screen        // the Manager

    Repeater {
        model: view.screen.pages

        Loader {
            id: room
            required property int index
            required property var modelData
            readonly property bool isShown: index === view.screen.currentPage

            anchors.fill: parent
            visible: opacity > 0
            enabled: isShown
            opacity: isShown ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }

            function show() {
                if (!isShown)
                    return
                if (!item)
                    setSource("qrc:/Dossard/management/" + modelData.file + ".qml", {screen: modelData.screen})
                forceActiveFocus()
            }
            onIsShownChanged: show()
            Component.onCompleted: show()
        }
    }

    InputBlocker { enabled: view.screen.isLocked }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
