import QtQuick
import Dossard

/// The riders who are in, by their times.
Glass {
    id: table

    required property var rows          // TrialArrivals

    density: 0.92
    onVisibleChanged: list.toTop()

    SortableList {
        id: list
        anchors { fill: parent; margins: 4 }
        rows: table.rows
        columns: [
            ListColumn { width: 30; isNumber: true },
            ListColumn { title: Words.of("txtRider"); least: 130 },
            ListColumn { width: 50; least: 24 },
            ListColumn { title: Words.of("txtTeam"); width: 160; least: 130 },
            ListColumn { title: Words.of("txtTime"); width: 86; isNumber: true; stays: true },
            ListColumn { width: 1; least: 0 }
        ]
        empty: EmptyState { icon: "timer"; title: Words.of("txtNobodyInYet") }
        delegate: ListRow {
            id: row
            required property var model

            height: Theme.touch
            usable: false       // there is nothing behind it
            isOwn: model.isOwn
            spoken: model.place + " " + model.name

            NumberText { text: row.model.place; color: row.index < 3 ? Theme.text : Theme.quiet }
            GameText { text: row.model.name; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold; fits: true }
            Item { JerseyMarks { anchors.verticalCenter: parent.verticalCenter; jerseys: row.model.jerseys } }
            GameText { text: row.model.team; color: row.isOwn ? Theme.text : Theme.quiet; fits: true }
            NumberText { text: row.model.time; font.weight: row.index ? Font.Normal : Font.DemiBold }
        }
    }
}
