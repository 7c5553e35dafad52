import QtQuick
import Dossard

/// A rider in a race's classification, with the one value that it goes by.
ListRow {
    id: row

    required property stageResultLine modelData

    height: Theme.touch
    usable: false       // there is nothing behind it
    isOwn: modelData.isOwn
    spoken: modelData.place + " " + modelData.name

    NumberText { text: row.modelData.place; color: row.index < 3 ? Theme.text : Theme.quiet }
    GameText { text: row.modelData.name; color: row.isOwn ? Theme.good : Theme.text; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold; fits: true }
    GameText { text: row.modelData.team; color: row.isOwn ? Theme.good : Theme.quiet }
    Item { JerseyMarks { anchors { right: parent.right; verticalCenter: parent.verticalCenter } jerseys: row.modelData.jerseys } }
    NumberText {
        text: row.modelData.value
        font.pixelSize: Theme.textLarge
    }
    Item {}
}
