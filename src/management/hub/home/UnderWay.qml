import QtQuick
import Dossard

/// What goes on without the player: scouting, the training camp, and work on the bikes.
Row {
    id: row

    required property HomeControl screen
    readonly property Desk manager: screen.manager
    readonly property real share: (width - 2 * spacing) / 3

    spacing: Theme.gap

    WorkCard {
        readonly property bool isAway: row.screen.scoutDays > 0
        readonly property bool hasFinds: !isAway && row.screen.finds > 0

        width: row.share
        height: row.height
        caption: Words.of("txtScouting")
        icon: hasFinds ? "child_care" : "travel_explore"
        isNew: hasFinds
        title: hasFinds ? Words.with("txtYouthsFound", row.screen.finds) : Words.of(!row.screen.hasScout ? "txtNoScout" : isAway ? "txtScoutAway" : "txtScoutFree")
        text: hasFinds ? Words.of("txtHireYouths")
            : isAway ? Words.with("txtDaysLeft", row.screen.scoutDays)
            : Words.of(!row.screen.hasScout ? "txtNoScoutText" : row.screen.canScoutLeave ? "txtWhereTo" : "txtSeasonEndsBefore")
        landscape: isAway ? 1 : 0
        progress: row.screen.scoutProgress
        onClicked: row.manager.screenWith("OpenScout").OpenScout()
    }
    WorkCard {
        readonly property homeCamp camp: row.screen.camp

        width: row.share
        height: row.height
        caption: Words.of("txtTrainingCamp")
        icon: "landscape"
        title: camp.name || Words.of("txtNoCamp")
        text: camp.name ? Words.with("txtDaysLeft", camp.daysLeft) : Words.of("txtWhereToText")
        landscape: !camp.name ? 0 : camp.type === 1 || camp.type === 2 ? camp.type : 4
        progress: camp.name ? camp.progress : -1
        onClicked: row.manager.screenWith("OpenStage").OpenStage()
    }
    WorkCard {
        id: workshop
        readonly property var bikes: row.screen.bikes
        readonly property bool isBest: bikes.length > 0 && bikes.every(bike => bike.isBest)

        width: row.share
        height: row.height
        caption: Words.of("txtBikes")
        icon: "pedal_bike"
        title: isBest ? Words.of("txtBikesAtBest") : bikes.length ? "" : Words.of("txtNoBikeMaker")
        text: bikes.length ? "" : Words.of("txtWhoBuildsBikes")
        onClicked: row.manager.screenWith("OpenMaterial").OpenMaterial()

        Column {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            visible: !workshop.title
            spacing: Theme.isSmall ? 8 : 14

            Repeater {
                model: workshop.bikes

                BikeWorkRow { width: parent.width }
            }
        }
    }
}
