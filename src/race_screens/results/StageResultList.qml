import QtQuick
import Dossard

/// A classification of the race, or the riders who are in.
SortableList {
    id: results

    property int list               // a RaceList

    columns: [
        ListColumn { width: 30; isNumber: true },
        ListColumn { width: 50; least: 44 },
        ListColumn { title: Words.of("txtRider"); least: 130 },
        ListColumn { title: Words.of("txtTeam"); least: 130 },
        ListColumn { title: Words.of("txtTime"); width: 116; least: 104; isNumber: true; stays: results.list <= RaceList.Young },
        ListColumn { title: Words.of("txtPoints"); width: 64; least: 56; isNumber: true; stays: results.list === RaceList.Points },
        ListColumn { title: Words.of("txtListMountain"); width: 76; least: 66; isNumber: true; stays: results.list === RaceList.Mountain },
        ListColumn { width: 1; least: 0 }
    ]
    delegate: StageResultRow { list: results.list }
}
