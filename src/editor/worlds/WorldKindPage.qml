import QtQuick
import Dossard

/// What a place for a world shall hold.
Page {
    id: page

    required property EditorControl screen

    title: Words.of("txtNewWorld")
    onBack: screen.Back()

    component Kind: ChoiceCard {
        width: (cards.width - 2 * cards.spacing) / 3
        height: cards.height
    }

    Row {
        id: cards
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: Math.min(460, parent.height)
        spacing: Theme.gap

        Kind {
            title: Words.of("txtMen")
            text: Words.of("txtNewMensWorld")
            onClicked: page.screen.EditMenNew()

            KitRow { size: Math.min(112, parent.width * 0.32); kits: [[4, "0D3B82", "F2C200"], [2, "D81E3A", "FFFFFF"], [7, "111A2B", "63C600"]] }
        }
        Kind {
            title: Words.of("txtWomen")
            text: Words.of("txtNewWomensWorld")
            onClicked: page.screen.EditWomenNew()

            KitRow { size: Math.min(112, parent.width * 0.32); kits: [[2, "7A3FA0", "FFFFFF"], [5, "F28C28", "FFFFFF"], [0, "1FA3A3", "0D1320"]] }
        }
        Kind {
            title: Words.of("txtSharedWorlds")
            text: Words.of("txtSharedWorldsText")
            onClicked: page.screen.sharing.OpenDataBaseSelector()

            Column {
                anchors.centerIn: parent
                spacing: Theme.gap
                Icon { anchors.horizontalCenter: parent.horizontalCenter; name: "public"; size: Theme.isSmall ? 72 : 112; color: "#5aa2ff" }
                StarBar { anchors.horizontalCenter: parent.horizontalCenter; size: Theme.isSmall ? 20 : 26; rating: 4.5 }
            }
        }
    }
}
