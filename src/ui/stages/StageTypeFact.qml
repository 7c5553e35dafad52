import QtQuick
import Dossard

/// The terrain of a stage, in a row of facts.
Row {
    property int type    // 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat, 5 time trial
    property bool isBrief: false    // only its sign

    anchors.verticalCenter: parent?.verticalCenter
    spacing: 6

    StageTypeIcon {
        anchors.verticalCenter: parent.verticalCenter
        width: Theme.isSmall ? 18 : 22
        type: parent.type
    }
    GameText {
        anchors.verticalCenter: parent.verticalCenter
        visible: !parent.isBrief
        text: parent.type ? Words.of("txtStageType" + parent.type) : ""
        font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
        font.weight: Theme.isSmall ? Font.Normal : Font.DemiBold
    }
}
