import QtQuick
import Dossard

/// A panel over the lobby, with a title, the way to close it, and its own `actions` at the bottom.
PanelView {
    id: sheet

    property string title
    property real sheetWidth: 560
    property real sheetHeight: 560
    property Component body
    property Component actions
    property Item field                 // to be typed into: gets the focus each time the sheet opens

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            anchors.centerIn: parent
            width: Math.min(sheet.sheetWidth, parent.width - 2 * Theme.margin)
            height: Math.min(sheet.sheetHeight, parent.height - 2 * Theme.margin)
            padding: Theme.isSmall ? 12 : Theme.margin

            GameText {
                anchors { left: parent.left; right: close.left; verticalCenter: close.verticalCenter }
                text: sheet.title
                fits: true
                font { pixelSize: Theme.textTitle; weight: Font.Bold }
            }
            IconButton {
                id: close
                anchors { right: parent.right; top: parent.top; margins: -8 }
                icon: "close"
                spoken: Words.of("txtClose")
                onClicked: sheet.dismiss()
            }
            Loader {
                id: main
                function begin() {
                    focus = true
                    if (sheet.field)
                        sheet.field.focus = true
                }
                Connections { target: sheet; function onIsOpenChanged() { if (sheet.isOpen) main.begin() } }
                onLoaded: begin()
                anchors { left: parent.left; right: parent.right; top: close.bottom; topMargin: 4; bottom: foot.top; bottomMargin: foot.item ? 12 : 0 }
                focus: true
                sourceComponent: sheet.body
            }
            Loader {
                id: foot
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                sourceComponent: sheet.actions
            }
        }
    }
}
