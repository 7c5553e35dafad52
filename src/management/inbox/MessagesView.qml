import QtQuick
import Dossard

/// The inbox, and the message that is open. A second press on its row closes it.
ManagerPage {
    id: page

    required property MessagesScreen screen

    manager: screen.manager
    title: Words.of("txtmensajes")
    above: CampResultPanel { screen: page.manager.screenWith("OpenCampResult") }

    Card {
        anchors {
            left: parent.left; top: parent.top; bottom: parent.bottom
            right: sheet.visible ? sheet.left : parent.right; rightMargin: sheet.visible ? Theme.gap : 0
        }
        padding: 4

        SortableList {
            id: list
            anchors.fill: parent
            rows: page.screen.messages
            chosen: page.screen.chosen
            columns: [
                ListColumn { width: 40 },
                ListColumn {},
                ListColumn { width: 86 },
                ListColumn { width: 4 }
            ]
            delegate: MessageRow {
                onClicked: page.screen.GetMessageBody(code)
            }
            empty: EmptyState {
                title: Words.of("txtNoMessages")
                text: Words.of("txtNoMessagesText")
            }
        }
    }
    MessageSheet {
        id: sheet
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: parent.width * 0.44
        visible: list.count
        screen: page.screen
    }
}
