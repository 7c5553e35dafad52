import QtQuick
import Dossard

/// The rows of a panel over the race.
Item {
    property alias rows: view.model
    property alias delegate: view.delegate
    readonly property alias count: view.count

    function toTop() { view.positionViewAtBeginning() }

    ListView {
        id: view
        anchors.fill: parent
        clip: true
        cacheBuffer: 0      // a row that is being made out of sight may have gone by then
        boundsBehavior: Flickable.StopAtBounds
    }
    ScrollMark { view: view }
}
