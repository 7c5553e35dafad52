import QtQuick
import Dossard

/// A rider's place in a classification, with the jerseys that they wear.
ListRow {
    id: row

    required property stageResultLine modelData
    property int list               // a RaceList

    function inkOf(decides) { return decides || isOwn ? Theme.text : Theme.quiet }

    height: Theme.touch
    usable: false       // there is nothing behind it
    isOwn: modelData.isOwn
    spoken: modelData.place + " " + modelData.name

    NumberText { text: row.modelData.place; color: row.index < 3 ? Theme.text : Theme.quiet }
    Item { JerseyMarks { anchors.verticalCenter: parent.verticalCenter; jerseys: row.modelData.jerseys } }
    GameText { text: row.modelData.name; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold; fits: true }
    GameText { text: Theme.isSmall ? row.modelData.abb : row.modelData.team; color: row.isOwn ? Theme.text : Theme.quiet }
    NumberText { text: row.modelData.time; color: row.inkOf(row.list <= RaceList.Young); font.weight: row.index === 0 ? Font.DemiBold : Font.Normal }
    NumberText { text: row.modelData.points || ""; color: row.inkOf(row.list === RaceList.Points) }
    NumberText { text: row.modelData.mountain || ""; color: row.inkOf(row.list === RaceList.Mountain) }
    Item {}
}
