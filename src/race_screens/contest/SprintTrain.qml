import QtQuick
import Dossard

/// The player's train for the line: who goes for it behind those who lead him out, how fast that makes him, and go.
Glass {
    id: train

    required property list<ownContestant> riders
    property string action
    signal started()

    readonly property var contester: Array.from(riders).find(rider => rider.part === ContestRaceScreen.GoesForIt)
    readonly property var launchers: Array.from(riders).filter(rider => rider.part === ContestRaceScreen.LeadsOut)
    readonly property real extra: launchers.reduce((sum, rider) => sum + rider.lead, 0)
    readonly property int size: Theme.isSmall ? 40 : 48

    height: size + 16

    Row {                               // the longer, the closer
        id: line
        readonly property int room: train.width - train.size - speed.width - go.width - 3 * 12 - speed.anchors.rightMargin
        readonly property int mate: train.size - 12

        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: Math.min(20, room / Math.max(1, train.launchers.length) - mate)

        Item {
            width: train.size
            height: train.size
            z: 1
            Rectangle { anchors.fill: parent; radius: width / 2; color: "transparent"; border { width: 3; color: Theme.accent } }
            Portrait { anchors { fill: parent; margins: 4 } source: train.contester?.portrait ?? "" }
        }
        Repeater {
            model: train.launchers
            Portrait {
                required property ownContestant modelData
                required property int index
                anchors.verticalCenter: parent.verticalCenter
                z: -index
                width: line.mate
                height: width
                source: modelData.portrait
                Icon {
                    anchors { right: parent.left; rightMargin: 2; verticalCenter: parent.verticalCenter }
                    visible: line.spacing >= size
                    name: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
                    size: 16
                    color: Theme.quiet
                }
            }
        }
    }
    Column {
        id: speed
        anchors { right: go.left; rightMargin: Theme.isSmall ? 10 : 16; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 96 : 130
        GameText { width: parent.width; text: Words.with("txtKilometresPerHour", Words.number(train.contester ? train.contester.speed + train.extra : 0, 1)); fits: true; font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle; font.weight: Font.Bold }
        GameText { width: parent.width; text: train.contester ? train.contester.name : Words.of("txtNobodyYet"); fits: true; color: Theme.quiet; font.pixelSize: Theme.textSmall }
    }
    ActionButton {                      // stays where it is while the train is put together
        id: go
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        height: train.size
        kind: ActionButton.Next
        icon: "sports_score"
        text: train.action
        usable: train.contester !== undefined
        reason: Words.of("txtChooseContester")
        onClicked: train.started()
    }
}
