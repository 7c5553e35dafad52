import QtQuick
import Dossard

/// What tokens can do for somebody, side by side: for a rider his training, his satisfaction and his morale, for
/// somebody of the staff skill and speciality.
PanelView {
    id: view

    required property var person        // with `firstName`, `surname` and `portrait`
    required property list<boostOption> options
    property int tokens                 // that the club has
    property int marked: -1
    signal taken(int index)

    onIsOpenChanged: if (isOpen) marked = Array.from(options).findIndex(option => !option.lock && option.price <= tokens)

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Card {
            id: card
            readonly property int count: view.options.length

            anchors.centerIn: parent
            width: Math.min(count * 300 + 48, parent.width - 2 * Theme.margin)
            height: options.y + options.height + 2 * padding
            padding: Theme.isSmall ? 16 : 24

            Portrait {
                id: face
                anchors.left: parent.left
                width: Theme.isSmall ? 44 : 56
                height: width
                source: view.person.portrait
            }
            GameText {
                anchors { left: face.right; leftMargin: 14; right: close.left; verticalCenter: face.verticalCenter }
                text: view.person.firstName + " " + view.person.surname
                fits: true
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
            }
            IconButton {
                id: close
                anchors { right: parent.right; verticalCenter: face.verticalCenter }
                icon: "close"
                spoken: Words.of("txtClose")
                onClicked: view.dismiss()
            }
            Row {
                id: options
                anchors { left: parent.left; right: parent.right; top: face.bottom; topMargin: Theme.gap }
                spacing: Theme.gap

                Repeater {
                    model: view.options
                    BoostCard {
                        required property int index
                        required property boostOption modelData
                        width: (options.width - (card.count - 1) * options.spacing) / card.count
                        option: modelData
                        marked: index === view.marked
                        tokens: view.tokens
                        onLooked: view.marked = index
                        onTaken: view.taken(index)
                    }
                }
            }
        }
    }
}
