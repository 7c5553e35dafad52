import QtQuick
import Dossard

/// The trophy cabinet of a career. What has earned a prize shines until it is collected.
ManagerPage {
    id: page

    required property Hitos screen
    readonly property int columns: Theme.isSmall ? 6 : 9

    // The milestones in the order of their codes, with a picture for each
    readonly property var shelves: [
        {title: "txtRaces", icons: ["flag", "outlined_flag", "bolt", "speed", "terrain", "emoji_events", "event_available", "public", "star"]},
        {title: "txtLider21", icons: ["route", "leaderboard", "workspace_premium", "stars", "landscape", "child_care", "groups", "diamond"]},
        {title: "txtWorldRanking", icons: ["add_chart", "looks_one", "trending_up", "military_tech", "group_work"]},
        {title: "txtClub", icons: ["cabin", "psychology", "school", "travel_explore", "storefront", "pedal_bike", "handshake", "person_add", "engineering",
                                   "directions_bike", "shield", "grade", "escalator"]},
        {title: "txtFirstSteps", icons: ["checkroom", "directions_bus", "fitness_center", "insights", "bookmark", "fast_forward", "sentiment_satisfied", "mood"]}
    ]
    readonly property int firstPrize: Array.from(screen.milestones).findIndex(milestone => milestone.prizes)

    // Who comes for a prize finds it in view.
    function showFirstPrize() {
        for (let i = 0; i < shelfRows.count; ++i) {
            const tile = shelfRows.itemAt(i).tileOf(firstPrize)
            if (tile)
                cabinet.show(tile)
        }
    }

    manager: screen.manager
    onEnabledChanged: if (enabled) Qt.callLater(showFirstPrize)

    function codesBefore(shelf) { return shelves.slice(0, shelf).reduce((sum, one) => sum + one.icons.length, 0) }

    title: Words.of("txtMilestones")
    above: MilestonePrizeDialog { screen: page.screen }

    ScrollArea {
        id: cabinet
        anchors { fill: parent; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
        onContentHeightChanged: Qt.callLater(page.showFirstPrize)       // once the shelves stand

        Repeater {
            id: shelfRows
            model: page.shelves

            Card {
                id: shelf
                required property int index
                required property var modelData
                readonly property int before: page.codesBefore(index)
                function tileOf(milestone) { return medals.itemAt(milestone - before) }      // null if it stands elsewhere

                width: cabinet.width - 1
                height: tiles.height + 46
                padding: 8
                caption: Words.of(modelData.title)

                Flow {
                    id: tiles
                    anchors { left: parent.left; right: parent.right }

                    Repeater {
                        id: medals
                        model: shelf.modelData.icons

                        MilestoneTile {
                            required property int index
                            required property string modelData
                            width: Math.floor(tiles.width / page.columns)
                            milestone: page.screen.milestones[shelf.before + index]
                            icon: modelData
                            isNext: shelf.before + index === page.firstPrize
                            onCollected: page.screen.RecogerPremio(milestone.code)
                        }
                    }
                }
            }
        }
    }
}
