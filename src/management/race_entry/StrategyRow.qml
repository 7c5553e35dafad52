import QtQuick
import Dossard

/// A rider's role and orders on a road stage.
ListRow {
    id: row

    required property strategyRider modelData
    signal roleAsked()
    signal mountainPressed()
    signal pointsPressed()
    signal escapesPressed()
    signal attacksPressed()

    spoken: modelData.firstName + " " + modelData.surname
    onClicked: roleAsked()

    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.modelData.portrait } }
    NameOverCondition { rider: row.modelData }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.modelData.speciality; color: Theme.quiet } }
    RaceDayLevel { average: row.modelData.average; level: row.modelData.raceDay }
    Item {
        StageRoleButton {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            role: row.modelData.role
            mood: row.modelData.mood
            onClicked: row.roleAsked()
        }
    }
    Item {
        StageOrderButton {
            on: row.modelData.mountain
            usable: !row.modelData.mountainHolder
            reason: row.modelData.mountainHolder
            spoken: Words.of("txtMountainClassification")
            onClicked: row.mountainPressed()
            JerseyMarks { anchors.centerIn: parent; jerseys: ["red"] }
        }
    }
    Item {
        StageOrderButton {
            on: row.modelData.points
            usable: !row.modelData.pointsHolder
            reason: row.modelData.pointsHolder
            spoken: Words.of("txtPointsClassification")
            onClicked: row.pointsPressed()
            JerseyMarks { anchors.centerIn: parent; jerseys: ["green"] }
        }
    }
    Item {
        StageOrderButton {
            on: row.modelData.escapes
            spoken: Words.of("txtOrderEscapes")
            onClicked: row.escapesPressed()
            SymbolPicture { anchors.centerIn: parent; width: 22; folder: "UI/Roles/"; number: 4 }
        }
    }
    Item {
        StageOrderButton {
            on: row.modelData.attacks
            spoken: Words.of("txtOrderAttacks")
            onClicked: row.attacksPressed()
            SymbolPicture { anchors.centerIn: parent; width: 22; folder: "UI/Specs/"; number: 8 }
        }
    }
}
