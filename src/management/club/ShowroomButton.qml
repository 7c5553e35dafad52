import QtQuick
import Dossard

/// Leads into the club's showroom, where the machine has 3D. It stands on a picture.
ActionButton {
    id: button

    required property ShowroomScreen screen

    width: Theme.isSmall ? implicitHeight : implicitWidth
    visible: has3D.isThere
    icon: "view_in_ar"
    text: Theme.isSmall ? "" : Words.of("txtShowroom")
    spoken: Words.of("txtShowroom")
    onClicked: screen.OpenShowroom()

    Has3D { id: has3D }
    Glass {
        anchors.fill: parent
        z: -1
        radius: button.radius
    }
}
