import QtQuick
import Dossard

/// The world that a career begins in: the men's, the women's, or one that the player made.
Page {
    id: page

    required property var screen

    title: Words.of("txtChooseWorld")
    onBack: screen.Back()

    Row {
        id: cards
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.gap

        Repeater {
            id: bases
            model: page.screen.bases

            ChoiceCard {
                id: base
                required property int index
                required property int code
                required property bool isAvailable
                required property string name
                required property string user
                required property string description
                readonly property bool isOwn: code > 1

                width: (cards.width - (bases.count - 1) * cards.spacing) / bases.count
                height: Math.min(440, cards.parent.height)
                usable: isAvailable
                reason: Words.of("txtNoOwnWorld")
                title: !isOwn ? Words.of(code === 1 ? "txtWomen" : "txtMen") : isAvailable ? name : Words.of("txtOwnWorld")
                text: !isOwn ? Words.of(code === 1 ? "txtWomenText" : "txtMenText")
                             : isAvailable ? description : Words.of("txtNoOwnWorld")
                note: isAvailable && user ? Words.with("txtMadeBy", user) : ""
                onClicked: page.screen.DBSelected(code)

                KitRow {
                    visible: !base.isOwn
                    size: Math.min(84, base.width * 0.29)
                    kits: base.code === 1 ? [[2, "7A3FA0", "FFFFFF"], [5, "F28C28", "FFFFFF"], [0, "1FA3A3", "0D1320"]]
                                          : [[4, "0D3B82", "F2C200"], [2, "D81E3A", "FFFFFF"], [7, "111A2B", "63C600"]]
                }
                Icon {
                    anchors.centerIn: parent
                    visible: base.isOwn
                    name: "public"
                    size: 96
                    color: base.isAvailable ? Theme.accent : Theme.faint
                }
            }
        }
    }
}
