import QtQuick
import Dossard

/// One of some riders on the road of a stage: where and how fast he is to ride, and what he is to do.
Item {
    id: root

    required property CiclistSwitch screen
    signal closed()

    focus: true
    Keys.onEscapePressed: closed()

    WholeScreen {
        RoadPicture {
            id: road

            anchors.fill: parent
            picture: root.screen.picture
            covered: (told.height + Theme.margin) / height
        }
    }
    FrameAnimation {
        running: road.has3D && road.isPainted // they wait until they are seen
        onTriggered: root.screen.move(frameTime)
    }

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
    Glass {
        id: told

        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        width: deeds.width + 2 * Theme.gap
        height: deeds.height + 2 * Theme.gap

        component Deed: ActionButton { width: 128 }
        Row {
            id: deeds

            anchors.centerIn: parent
            spacing: Theme.gapSmall

            Deed { text: Words.of("txtAttack"); onClicked: root.screen.Attack() }
            Deed { text: Words.of("txtSprint"); onClicked: root.screen.Sprint() }
            Deed { text: Words.of("txtVictoryPose"); onClicked: root.screen.Win() }
            Deed { text: Words.of("txtFallPose"); onClicked: root.screen.Fall() }
        }
    }
}
