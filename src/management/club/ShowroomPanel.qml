import QtQuick
import Dossard

/// The showroom over the club's page, and the track behind it.
PagePanel {
    id: panel

    required property ShowroomScreen screen

    panel: screen.showroomTween

    FocusScope {
        Loader {
            anchors.fill: parent
            active: panel.visible       // 3D costs memory and time
            focus: true
            sourceComponent: panel.screen.track ? track : room
        }
        Component {
            id: room
            ShowroomView {
                screen: panel.screen.room
                onClosed: panel.screen.CloseShowroom()
                onRidersAsked: panel.screen.OpenTrack()
            }
        }
        Component {
            id: track
            RiderViewerView {
                screen: panel.screen.track
                onClosed: panel.screen.CloseTrack()
            }
        }
    }
}
