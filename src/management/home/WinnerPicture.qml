import QtQuick
import Dossard

/// The rider who won the day's race, in the leader's jersey.
Item {
    id: winner

    property string rider
    property string portrait

    Row {
        anchors.centerIn: parent
        spacing: Theme.margin

        Portrait {
            width: Math.min(160, winner.height - Theme.gap)
            height: width
            source: winner.portrait
        }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.gapSmall

            Jersey { width: Math.min(72, winner.height * 0.36); pattern: 11; color1: "ffd105"; color2: color1 }
            GameText { text: winner.rider; font.pixelSize: Theme.textHuge; font.weight: Font.Bold }
        }
    }
}
