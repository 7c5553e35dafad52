import QtQuick
import Dossard

/// The club's jersey with its sponsors where they are printed. It is drawn so large that its hem lies below
/// the item.
Item {
    id: view

    required property SponsorsScreen screen

    // Middle, width and turn of each place, in hundredths of the jersey's width
    readonly property var spots: [
        {x: 50, y: 30, width: 33, turn: 0}, {x: 50, y: 48, width: 27, turn: 0}, {x: 50, y: 63, width: 22, turn: 0},
        {x: 17.5, y: 33, width: 15, turn: 31}, {x: 82.5, y: 33, width: 15, turn: -31}
    ]

    clip: true

    ClubJersey {
        id: jersey
        anchors.horizontalCenter: parent.horizontalCenter
        y: -width * 0.02            // the picture begins a little above the collar
        width: Math.min(view.width, view.height / 0.7)
        manager: view.screen.manager

        Repeater {
            model: view.spots
            JerseyPlace {
                required property int index
                required property var modelData

                x: jersey.width * modelData.x / 100 - width / 2
                y: jersey.width * modelData.y / 100 - height / 2
                width: jersey.width * modelData.width / 100
                turn: modelData.turn
                code: view.screen.places[index].code
                daysLeft: view.screen.daysLeft[index]
                isChosen: index === view.screen.chosen
                isNext: index === view.screen.places.findIndex(place => !place.assigned)
                onClicked: view.screen.SwitchSponsor(index + 1)
            }
        }
    }
}
