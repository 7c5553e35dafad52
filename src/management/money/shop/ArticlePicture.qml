import QtQuick
import Dossard

/// A fan article (0 to 7) in the club's colours; the jersey is the club's own.
Item {
    id: picture

    required property Desk manager
    property int article

    ClubJersey {
        anchors.centerIn: parent
        visible: picture.article === 0
        width: Math.min(parent.width, parent.height / 0.92)
        manager: picture.manager
    }
    ClubDrawing {
        anchors.fill: parent
        visible: picture.article > 0
        thing: ["cap", "jacket", "cap", "bottle", "socks", "bibShorts", "helmet", "glasses"][picture.article]
    }
}
