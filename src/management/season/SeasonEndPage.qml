import QtQuick
import Dossard

/// Before a season ends: who leaves, who comes, what else ends, and the question whether to go on.
PagePanel {
    id: panel

    required property var screen        // the SeasonEnd

    panel: screen.question

    Page {
        id: page

        title: Words.with("txtEndOfSeason", panel.screen.manager.season)
        onBack: panel.screen.question.close()

        Row {
            id: columns
            readonly property real column: (width - 2 * spacing) / 3
            anchors { left: parent.left; right: parent.right; top: parent.top; bottom: foot.top; bottomMargin: Theme.gap }
            spacing: Theme.gap

            SeasonMoves {
                width: columns.column
                height: columns.height
                caption: Words.of("txtLeavingTeam")
                riders: panel.screen.leaving
                nobody: Words.of("txtNobodyLeaves")
            }
            SeasonMoves {
                width: columns.column
                height: columns.height
                caption: Words.of("txtJoiningTeam")
                riders: panel.screen.arriving
                nobody: Words.of("txtNobodyComes")
            }
            Card {
                width: columns.column
                height: columns.height
                caption: Words.of("txtAlsoEnds")

                ScrollArea {
                    id: endings
                    anchors.fill: parent
                    spacing: Theme.gap

                    Repeater {
                        model: panel.screen.endings

                        Item {
                            id: ending
                            required property var modelData     // a SeasonEnding
                            width: endings.width
                            height: told.height

                            Icon { id: sign; anchors.left: parent.left; name: ending.modelData.icon; color: Theme.quiet }
                            Column {
                                id: told
                                anchors { left: sign.right; leftMargin: 12; right: parent.right }
                                spacing: 3

                                GameText { width: parent.width; text: Words.of(ending.modelData.title); fits: true; font.weight: Font.DemiBold }
                                GameText {
                                    width: parent.width
                                    text: ending.modelData.names.startsWith("txt") ? Words.of(ending.modelData.names) : ending.modelData.names
                                    wrapMode: Text.Wrap
                                    color: Theme.quiet
                                }
                            }
                        }
                    }
                }
                ScrollFade { view: endings }
            }
        }
        Item {
            id: foot
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 52

            Fact {
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: panel.screen.isTooSmall ? "warning" : "groups"
                text: Words.with("txtSquadNextSeason", panel.screen.nextSquad)
                color: panel.screen.isTooSmall ? Theme.dangerText : Theme.text
                isStrong: true
            }
            Row {
                anchors.right: parent.right
                height: parent.height
                spacing: 12

                ActionButton {
                    height: parent.height
                    visible: panel.screen.leaving.length
                    icon: "edit_note"
                    text: Words.of("txtContracts")
                    onClicked: panel.screen.SeeContracts()
                }
                ActionButton {
                    height: parent.height
                    kind: panel.screen.isTooSmall ? ActionButton.Danger : ActionButton.Next
                    icon: "emoji_events"
                    text: Words.of("txtProximaTemporada")
                    onClicked: panel.screen.BeginSeason()
                }
            }
        }
    }
}
