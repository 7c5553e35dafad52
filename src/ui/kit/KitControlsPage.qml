import QtQuick
import Dossard

/// What the player sets and presses.
Page {
    id: page

    property bool music: true
    property int speed: 1
    property real volume: 0.6
    property int language: 2
    property int sheet: 0

    title: "Controls"
    money: "3.42 M"
    tokens: "14"

    Grid {
        columns: 4
        spacing: Theme.gap

        ToggleSwitch { text: "Music"; on: page.music; onToggled: on => page.music = on }
        ToggleSwitch { text: "Sound"; usable: false }
        ChoiceRow { labels: ["Slow", "Normal", "Fast"]; chosen: page.speed; onPicked: index => page.speed = index }
        ValueSlider { value: page.volume; onDragged: value => page.volume = value }
        TextInputBox { hint: "Name of the team"; icon: "search" }
        DropDown { labels: ["English", "Español", "Euskera", "Français"]; chosen: page.language; onPicked: index => page.language = index }
        Pager { page: page.sheet; pages: 7; onTurned: to => page.sheet = to }
        IconButton { icon: "mail"; news: 3 }
        TileButton { icon: "groups"; text: "Squad" }
        TileButton { icon: "fitness_center"; text: "Training"; news: true; highlighted: true }
        TileButton { icon: "storefront"; text: "Shop"; usable: false; reason: "Opens in the second season" }
        ActionButton { text: "Not yet"; usable: false; reason: "You need three more tokens" }
        BusyBar { progress: 0.4 }
        BusyBar {}
        EmptyState { icon: "person_search"; title: "No riders found"; text: "Send a scout abroad to find young riders."; action: "Send a scout" }
    }
}
