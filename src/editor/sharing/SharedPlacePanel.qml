import QtQuick
import Dossard

/// What the player has shared so far. The world that goes out now is a new one, or takes the place of one of these.
PanelView {
    id: view

    required property DBSystemControl sharing
    signal replaceAsked(int id, string name)

    panel: sharing.myDbsPanel

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(760, parent.width - 2 * Theme.margin)
            height: Math.min(head.height + column.height + 2 * padding + Theme.gap, parent.height - 2 * Theme.margin)
            padding: 24

            Item {
                id: head
                width: parent.width
                height: 44
                GameText {
                    anchors { left: parent.left; right: close.left; verticalCenter: parent.verticalCenter }
                    text: Words.of(shared.count > 0 ? "txtNewOrReplace" : "txtShareWorld")
                    fits: true
                    font.pixelSize: Theme.textTitle
                    font.weight: Font.Bold
                }
                IconButton { id: close; anchors.right: parent.right; icon: "close"; spoken: Words.of("txtCancel"); onClicked: view.dismiss() }
            }
            ScrollArea {
                anchors { fill: parent; topMargin: head.height + Theme.gap }

                Column {
                    id: column
                    width: parent.width
                    spacing: 12

                    ActionButton {
                        width: parent.width
                        height: 64
                        kind: ActionButton.Next
                        icon: "add"
                        text: Words.of("txtShareAsNew")
                        onClicked: view.sharing.ReplaceDB(0)
                    }
                    Repeater {
                        id: shared
                        model: view.sharing.myWorlds

                        Pressable {
                            id: entry
                            required property sharedWorldRow modelData
                            width: parent.width
                            height: 108
                            radius: Theme.radius
                            spoken: modelData.name
                            onClicked: view.replaceAsked(modelData.id, modelData.name)

                            Rectangle {
                                anchors.fill: parent
                                radius: entry.radius
                                color: entry.hovered ? Theme.raised : Theme.well
                                border.color: entry.hovered ? Theme.accent : Theme.edge
                            }
                            Column {
                                anchors { left: parent.left; right: numbers.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                                spacing: 4
                                GameText { width: parent.width; text: entry.modelData.name; font.pixelSize: Theme.textLarge; font.weight: Font.Bold }
                                GameText { width: parent.width; text: [entry.modelData.riders && Words.of(entry.modelData.riders), Words.with("txtMadeBy", entry.modelData.creator)].filter(text => text).join(" · "); color: Theme.quiet }
                                GameText { width: parent.width; text: entry.modelData.text; color: Theme.quiet }
                            }
                            Grid {
                                id: numbers
                                anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                                columns: 2
                                columnSpacing: Theme.gap
                                rowSpacing: 8
                                StarBar { rating: entry.modelData.stars }
                                Fact { icon: "how_to_vote"; text: Words.number(entry.modelData.votes) }
                                Fact { icon: "calendar_today"; text: Words.date(entry.modelData.date) }
                                Fact { icon: "download"; text: Words.number(entry.modelData.downloads) }
                            }
                        }
                    }
                }
            }
        }
    }
}
