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
                fits: true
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
            readonly property var date: row.date.split("/")     // its day and season

            anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 2

            NumberText { width: parent.width; text: Words.with("txtDayNumber", parent.date[0]); fits: true; color: Theme.quiet; font.weight: Font.Normal }
            NumberText { width: parent.width; text: Words.with("txtSeasonNumber", parent.date[1]); fits: true; color: Theme.faint; font.weight: Font.Normal; font.pixelSize: Theme.textSmall }
        }
    }
    Item {}
}
