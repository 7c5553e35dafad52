import QtQuick
import Dossard

/// One of the team's bikes (1 flat, 2 mountains, 3 time trial) in the club's colours.
ClubDrawing {
    property int bike: 1

    verticalAlignment: Image.AlignVCenter
    thing: ["flatBike", "climbingBike", "timeTrialBike"][bike - 1]
}
