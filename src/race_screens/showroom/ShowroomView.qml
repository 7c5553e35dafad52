import QtQuick
import Dossard

/// The team's things in 3D, and the panel of the place where the camera is.
Item {
    id: root

    required property CamPositionController screen
    signal closed()
    signal ridersAsked()

    function goBack() {
        if (screen.canGoBack)
            screen.Back()
        else
            closed()
    }

    focus: true
    Keys.onEscapePressed: goBack()

    HallPicture {
        screen: root.screen
        scene: "ShowroomScene.qml"
        covered: LayoutMirroring.enabled ? Theme.screen.right - panel.x : panel.x + panel.width - Theme.screen.x
        onTapped: (across, down, shape) => root.screen.Press(across, down, shape)
    }

    Glass {
        id: panel

        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        width: 250
        height: list.height + 2 * Theme.gap

        Column {
            id: list

            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
            spacing: Theme.gapSmall

            HallTitle {
                width: parent.width
                text: Words.of(root.screen.title)
                onBack: root.goBack()
            }
            Repeater {
                model: root.screen.choices
                ActionButton {
                    required property var modelData

                    width: list.width
                    text: Words.of(modelData.word)
                    onClicked: root.screen.GoTo(modelData.place)
                }
            }
            ActionButton {
                width: parent.width
                visible: !root.screen.canGoBack
                icon: "directions_bike"
                text: Words.of("txtRiders")
                onClicked: root.ridersAsked()
            }
        }
    }
}
