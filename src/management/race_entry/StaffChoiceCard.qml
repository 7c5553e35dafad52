import QtQuick
import Dossard

/// The staff of one kind who can travel to a race; at most one of them does.
Card {
    id: card

    property string benefit     // what they are good for
    property list<travellingStaff> people
    property int chosen         // code; 0 for nobody
    signal picked(int code)

    width: (parent.width - 2 * Theme.gap) / 3
    height: parent.height
    padding: Theme.isSmall ? 8 : 12
    note: Theme.isSmall ? "" : benefit

    CardStack {
        spacing: Theme.isSmall ? 6 : Theme.gapSmall

        GameText {
            width: parent.width
            visible: card.people.length === 0
            text: Words.of("txtNoStaffFree")
            wrapMode: Text.Wrap
            color: Theme.quiet
        }
        Repeater {
            model: card.people
            StaffChoice {
                required property travellingStaff modelData
                width: parent.width
                person: modelData
                isChosen: card.chosen === modelData.code
                onClicked: card.picked(modelData.code)
            }
        }
    }
}
