import QtQuick
import Dossard

/// A message in the inbox. Those that nobody has read yet stand out.
ListRow {
    id: row

    required property int code
    required property string kind
    required property string title
    required property string sender
    required property string about
    required property string date
    required property bool isRead

    height: Theme.isSmall ? 56 : 62
    spoken: title

    Item {
        MessageIcon { anchors.centerIn: parent; kind: row.kind; isNew: !row.isRead }
    }
    Item {
        Column {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 2

            GameText {
                width: parent.width
                text: row.title
                color: row.isRead && !row.isChosen ? Theme.quiet : Theme.text
                font.pixelSize: Theme.textLarge
                font.weight: row.isRead ? Font.Medium : Font.Bold
            }
            GameText {
                width: parent.width
                text: row.about ? row.about + " · " + row.sender : row.sender
                color: row.isRead ? Theme.faint : Theme.quiet
                font.pixelSize: Theme.textSmall + 1
            }
        }
    }
    Item {
        Column {
            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 2

            Repeater {
                model: ["txtDayNumber", "txtSeasonNumber"]
                GameText {
                    required property int index
                    required property string modelData

                    width: parent.width
                    horizontalAlignment: Text.AlignRight
                    text: Words.with(modelData, row.date.split("/")[index])
                    fits: true
                    color: index ? Theme.faint : Theme.quiet
                    font.pixelSize: index ? Theme.textSmall + 1 : Theme.textBody
                }
            }
        }
    }
}
