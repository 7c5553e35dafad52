import QtQuick
import Dossard

/// There is nobody in the youth squad yet. `scouting` is the operation that leads to new youths.
EmptyState {
    required property Desk manager
    property string scouting: "OpenScoutTween"
    readonly property var room: manager.screenWith(scouting)

    icon: "child_care"
    title: Words.of("txtNoYouths")
    text: Words.of("txtNoYouthsText")
    action: Words.of("txtScouting")
    onActed: room[scouting]()
}
