import QtQuick
import Dossard

/// The player's own rider, with the race number of a leader.
Card {
    id: stage

    property KitDesign kit
    property string firstName
    property string surname
    property string role
    property int speciality
    property int country

    padding: 1
    clip: true

    Picture {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: sheet.top }
        // What the rider is made for, by speciality
        readonly property var roads: ["llano", "crono", "altamontana", "mediamontana", "altamontana", "llano",
                                      "llano", "mediamontana", "mediamontana", "llano"]

        path: "CardTop/stage-" + roads[stage.speciality] + "/" + Math.round(stage.radius * Theme.pixels)
        opacity: 0.85
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: sheet.top }
        height: 90
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: Theme.card }
        }
    }
    KitRider {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: sheet.top; bottomMargin: 12 }
        height: stage.height - sheet.height - 40
        width: height * 92 / 146
        kit: stage.kit
        place: 0
    }
    Rectangle {
        id: sheet
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 92
        radius: stage.radius
        color: Theme.card

        Rectangle {
            id: number
            anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
            width: 56
            height: 64
            radius: 6
            color: Theme.text

            GameText {
                anchors.centerIn: parent
                text: "1"
                color: Theme.accentInk
                font.pixelSize: Theme.textHuge + 14
                font.weight: Font.Black
            }
        }
        Column {
            id: names
            anchors { left: number.right; leftMargin: 16; right: flag.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
            spacing: 2

            GameText {
                readonly property string typed: (stage.firstName + " " + stage.surname).trim()
                width: parent.width
                text: typed || Words.of("txtOwnRider")
                fits: true
                color: typed ? Theme.text : Theme.faint
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
            Row {
                anchors.left: parent.left
                spacing: 6
                visible: stage.speciality

                SpecialityIcon { id: sign; speciality: stage.speciality }
                GameText {
                    width: Math.min(implicitWidth, names.width - sign.width - parent.spacing)
                    text: stage.role
                    fits: true
                    color: Theme.quiet
                    font.pixelSize: Theme.textLarge
                }
            }
        }
        Flag {
            id: flag
            anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
            width: 48
            country: stage.country
        }
    }
}
