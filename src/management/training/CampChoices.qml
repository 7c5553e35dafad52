import QtQuick
import Dossard

/// Where a camp is, who goes and who leads it, side by side.
Row {
    id: choices

    required property CampPlan screen
    required property var trainers      // as in CampTrainersCard
    readonly property real room: width - 2 * spacing

    spacing: Theme.gap

    CampPlaceCard { width: Math.round(choices.room * 0.38); height: parent.height; screen: choices.screen }
    CampRidersCard { width: Math.round(choices.room * 0.32); height: parent.height; screen: choices.screen }
    CampTrainersCard { width: Math.floor(choices.room * 0.3); height: parent.height; screen: choices.screen; trainers: choices.trainers }
}
