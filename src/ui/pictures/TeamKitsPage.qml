import QtQuick
import Dossard

/// The kits of a game world's teams, side by side as in a bunch.
ScrollArea {
    id: page

    required property var screen

    Grid {
        id: kits
        padding: Theme.margin
        columns: Theme.isSmall ? 8 : 10
        Repeater {
            model: page.screen.teams
            Column {
                id: team
                required property var modelData
                width: (page.width - 2 * kits.padding) / kits.columns
                height: 170
                spacing: 6
                Jersey {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 86
                    pattern: team.modelData.maillot
                    color1: team.modelData.m1
                    color2: team.modelData.m2
                    shorts: team.modelData.culotte
                    shorts1: team.modelData.c1
                    shorts2: team.modelData.c2
                }
                GameText {
                    width: parent.width - 8
                    anchors.horizontalCenter: parent.horizontalCenter
                    horizontalAlignment: Text.AlignHCenter
                    text: team.modelData.name
                    font.pixelSize: Theme.textSmall
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                }
            }
        }
    }
}
