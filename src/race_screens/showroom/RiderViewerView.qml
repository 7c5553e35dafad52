import QtQuick
import Dossard

/// One of the riders who circle through the hall, and where and how fast he is to ride.
Item {
    id: root

    required property var screen // a CiclistSwitch
    signal closed()

    focus: true
    Keys.onEscapePressed: closed()

    HallPicture { screen: root.screen; scene: "RiderViewerScene.qml" }

    Glass {
        anchors { left: parent.left; top: parent.top; margins: Theme.margin }
        width: 280
        height: list.height + 2 * Theme.gap

        component Value: Column {
            property alias text: name.text
            property alias control: slider.control

            width: list.width
            GameText { id: name; width: parent.width; color: Theme.quiet; fits: true }
            ValueSlider { id: slider; width: parent.width; spoken: name.text }
        }
        Column {
            id: list

            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
            spacing: Theme.gapSmall

            HallTitle {
                width: parent.width
                text: Words.of("txtRiders")
                onBack: root.closed()
            }
            Value { text: Words.of("txtPlaceOnRoad"); control: root.screen.offset }
            Value { text: Words.of("txtRiderSpeed"); control: root.screen.speed }
            ActionButton {
                width: parent.width
                text: Words.of("txtNextRider")
                onClicked: root.screen.Switch()
            }
        }
    }
}
