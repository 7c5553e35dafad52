import QtQuick
import Dossard

/// What the game stores and sends, and the consent to it. Whoever can't read it goes back to the languages.
Card {
    id: page

    signal accepted()
    signal back()

    implicitHeight: column.implicitHeight + 2 * padding
    padding: Theme.gapLarge
    Keys.onEscapePressed: back()

    component Topic: Item {
        id: topic

        property string icon
        property string title
        property string text

        width: (column.width - 2 * 36) / 3
        height: Math.max(mark.height, texts.height)

        Rectangle {
            id: mark
            anchors.left: parent.left
            width: 44
            height: 44
            radius: 22
            color: Theme.raised

            Icon {
                anchors.centerIn: parent
                name: topic.icon
                color: Theme.accent
            }
        }
        Column {
            id: texts
            anchors { left: mark.right; leftMargin: Theme.gap; right: parent.right }
            spacing: 3

            TightText {
                width: parent.width
                text: topic.title
                font.pixelSize: Theme.textLarge
                font.weight: Font.DemiBold
            }
            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: topic.text
                color: Theme.quiet
                font.pixelSize: 15
                lineHeight: 1.15
            }
        }
    }

    CardStack {
        id: column
        spacing: Theme.isSmall ? 12 : 20
        gap: spacing

        GameText {
            width: parent.width
            text: Words.of("txtPrivacy")
            font.pixelSize: Theme.textHuge
            font.weight: Font.Bold
        }
        Grid {
            anchors.left: parent.left
            columns: 3
            columnSpacing: 36
            rowSpacing: parent.spacing

            Topic { icon: "smartphone"; title: Words.of("txtPrivacyDevice"); text: Words.of("txtPrivacyDeviceText") }
            Topic { icon: "public"; title: Words.of("txtPrivacyOnline"); text: Words.of("txtPrivacyOnlineText") }
            Topic { icon: "bug_report"; title: Words.of("txtPrivacyReports"); text: Words.of("txtPrivacyReportsText") }
        }
        actions: Item {
            width: parent.width
            height: agree.height

            ActionButton {
                anchors.left: parent.left
                icon: "translate"
                text: Words.of("txtIdioma")
                onClicked: page.back()
            }
            ActionButton {
                id: agree
                anchors.right: parent.right
                width: Math.max(implicitWidth, 200)
                kind: ActionButton.Next
                focus: true
                text: Words.of("txtAgree")
                onClicked: page.accepted()
            }
        }
    }
}
