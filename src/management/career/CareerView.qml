import QtQuick
import Dossard

/// The club, its squad and the date.
Page {
    id: view

    required property var screen

    title: screen.teamName
    money: screen.money
    tokens: screen.tokens
    centre: Fact {
        icon: "event"
        text: Words.with("txtSeasonDay", view.screen.season, view.screen.day)
        color: Theme.text
        isStrong: true
    }
    onBack: screen.leave()

    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: club.left; rightMargin: Theme.gap }
        padding: 4

        SortableList {
            anchors.fill: parent
            rows: view.screen.riders
            sortedBy: view.screen.order
            descending: view.screen.descending
            onSortAsked: key => view.screen.sortBy(key)
            empty: EmptyState {
                icon: "groups"
                title: Words.of("txtEmptyList")
            }
            columns: [
                ListColumn { width: 24 },
                ListColumn { key: "name"; title: Words.of("txtRider") },
                ListColumn { key: "speciality"; title: Words.of("txtSpeciality"); width: 170; least: 24 },
                ListColumn { key: "average"; title: Words.of("txtAverage"); width: 80; isNumber: true },
                ListColumn { key: "age"; title: Words.of("txtAge"); width: 64; least: 0; isNumber: true },
                ListColumn { key: "lastSeason"; title: Words.of("txtContract"); width: 120; least: 0; isNumber: true }
            ]
            delegate: ListRow {
                id: row
                required property string name
                required property int country
                required property int speciality
                required property int average
                required property int age
                required property int lastSeason

                Flag { country: row.country }
                GameText { text: row.name; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
                SpecialityCell { speciality: row.speciality }
                NumberText { text: row.average; font.pixelSize: Theme.textLarge }
                NumberText { text: row.age; color: Theme.quiet }
                NumberText { text: Words.with("txtSeasonNumber", row.lastSeason); color: Theme.quiet }
            }
        }
    }

    ClubGround {
        id: club
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Math.min(340, Theme.side)
        color1: view.screen.m1

        Jersey {
            id: kit
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.gapLarge }
            width: 190
            height: Math.min(width * 1.38, club.height - facts.height - 2 * Theme.gapLarge - Theme.margin)
            pattern: view.screen.maillot
            color1: view.screen.m1
            color2: view.screen.m2
            shorts: view.screen.culotte
            shorts1: view.screen.c1
            shorts2: view.screen.c2
        }
        Column {
            id: facts
            anchors { left: parent.left; right: parent.right; top: kit.bottom; margins: Theme.margin; topMargin: Theme.isSmall ? 12 : 24 }
            spacing: Theme.gapSmall

            Row {
                spacing: 12
                Flag { anchors.verticalCenter: parent.verticalCenter; country: view.screen.country }
                GameText {
                    width: club.width - 2 * Theme.margin - 40
                    text: view.screen.teamName
                    font.pixelSize: Theme.textTitle
                    font.weight: Font.DemiBold
                    fits: true
                }
            }
            GameText {
                text: view.screen.category === 1 ? Words.of("txtFirstDivision") : Words.of("txtSecondDivision")
                color: Theme.quiet
            }
            Fact { icon: "person"; text: view.screen.managerName }
            GaugeRow { width: parent.width; text: Words.of("txtStrength"); value: view.screen.level; number: view.screen.level; stacked: true }
        }
    }

    above: LoadingCover { canvas: view.screen.loadingCanvas }
}
