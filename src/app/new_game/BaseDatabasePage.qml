import QtQuick
import Dossard

/// The world that a career begins in: the men's, the women's, or one that the player made.
Page {
    id: page

    required property GameSelection screen

    title: Words.of("txtChooseWorld")
    onBack: screen.Back()
    tools: ActionButton {
        height: Theme.touch
        icon: "edit"
        text: Words.of("txtGameWorlds")
        onClicked: page.screen.EditDatabase()
    }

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
                required property bool isOwn        // made by the player
                required property bool isWomens
                required property bool hasUnsaved
                required property string date
                required property var kits
                readonly property bool isShipped: code <= 1
                readonly property string ownName: Words.of(isWomens ? "txtYourWomensWorld" : "txtYourMensWorld")

                width: (cards.width - (bases.count - 1) * cards.spacing) / bases.count
                height: Math.min(440, cards.parent.height)
                wordsHeight: 178         // room for a long name and description that came with a shared world
                usable: isAvailable
                reason: Words.of("txtNoOwnWorld")
                title: isShipped ? Words.of(code === 1 ? "txtWomen" : "txtMen")
                                 : !isAvailable ? Words.of("txtOwnWorld") : name || ownName
                text: isShipped ? Words.of(code === 1 ? "txtWomenText" : "txtMenText")
                                : !isAvailable ? Words.of("txtNoOwnWorld") : isOwn ? Words.inWorld(isWomens, "txtYourWorldText") : description
                readonly property string origin: isOwn ? Words.date(date) : user
                note: isShipped || !isAvailable ? "" : [Words.of(isWomens ? "txtWomen" : "txtMen"), hasUnsaved ? Words.of("txtChangesWait") : origin].filter(text => text).join(" · ")
                onClicked: page.screen.DBSelected(code)

                KitRow {
                    size: Math.min(84, base.width * 0.29)
                    kits: !base.isShipped ? base.kits : base.code === 1 ? [[2, "7A3FA0", "FFFFFF"], [5, "F28C28", "FFFFFF"], [0, "1FA3A3", "0D1320"]]
                                          : [[4, "0D3B82", "F2C200"], [2, "D81E3A", "FFFFFF"], [7, "111A2B", "63C600"]]
                }
                Icon {
                    anchors.centerIn: parent
                    visible: !base.isShipped && base.kits.length === 0
                    name: "public"
                    size: 96
                    color: base.isAvailable ? Theme.accent : Theme.faint
                }
            }
        }
    }

    above: UnsavedWorldDialog {
        panel: page.screen.unsaved
        title: page.screen.baseName
        onAccepted: page.screen.enterBase()
    }
}
