import QtQuick
import Dossard

/// At the end of a row of the squad: whether the rider trains an ability, and whether his contract ends this season.
Row {
    id: marks

    property riderRow rider

    spacing: 6

    component Mark: Icon {
        property bool isSet

        anchors.verticalCenter: parent.verticalCenter
        opacity: isSet ? 1 : 0
        size: 20
    }
    Mark { isSet: marks.rider.trained > 0; name: "fitness_center"; color: Theme.quiet }
    Mark { isSet: marks.rider.seasons === 1; name: "hourglass_bottom"; color: Theme.weak }
}
