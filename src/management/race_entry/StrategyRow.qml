import QtQuick
import Dossard

/// A rider's role and orders on a road stage.
ListRow {
    id: row

    required property var model
    signal roleAsked()
    signal mountainPressed()
    signal pointsPressed()
    signal escapesPressed()
    signal attacksPressed()

    spoken: model.firstName + " " + model.surname
    onClicked: roleAsked()

    Item { Portrait { anchors.verticalCenter: parent.verticalCenter; source: row.model.portrait } }
    NameOverCondition { rider: row.model }
    Item { SpecialityIcon { anchors.centerIn: parent; speciality: row.model.speciality; color: Theme.quiet } }
    RaceDayLevel { average: row.model.average; level: row.model.raceDay }
    Item {
        StageRoleButton {
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width
            role: row.model.role
            mood: row.model.mood
            onClicked: row.roleAsked()
        }
    }
    Item {
        StageOrderButton {
            on: row.model.mountain
            usable: !row.model.mountainHolder
            reason: row.model.mountainHolder
            spoken: Words.of("txtMountainClassification")
            onClicked: row.mountainPressed()
            Jersey { anchors.centerIn: parent; width: 26; pattern: 10; color1: "ffffff"; color2: "ef4b4b" }
        }
    }
    Item {
        StageOrderButton {
            on: row.model.points
            usable: !row.model.pointsHolder
            reason: row.model.pointsHolder
            spoken: Words.of("txtPointsClassification")
            onClicked: row.pointsPressed()
            Jersey { anchors.centerIn: parent; width: 26; pattern: 11; color1: "63c600" }
        }
    }
    Item {
        StageOrderButton {
            on: row.model.escapes
            spoken: Words.of("txtOrderEscapes")
            onClicked: row.escapesPressed()
            SymbolPicture { anchors.centerIn: parent; width: 22; folder: "UI/Roles/"; number: 4 }
        }
    }
    Item {
        StageOrderButton {
            on: row.model.attacks
            spoken: Words.of("txtOrderAttacks")
            onClicked: row.attacksPressed()
            SymbolPicture { anchors.centerIn: parent; width: 22; folder: "UI/Specs/"; number: 8 }
        }
    }
}
