import QtQuick
import Dossard

/// Help by subjects, and what each speciality of a rider is good for.
PanelView {
    id: panel

    required property HelpScreen screen
    readonly property int ridersTab: 2
    readonly property var pages: [
        {words: "txtHelpDay", icons: ["sports_score", "how_to_reg", "bedtime", "warning"]},
        {words: "txtHelpRaces", icons: ["alt_route", "checkroom", "groups", "flag"]},
        null,
        {words: "txtHelpClub", icons: ["engineering", "handshake", "storefront", "emoji_events"]}
    ]

    panel: screen.helpPanel

    ClubPanelCard {
        title: Words.of("txtHelp")
        wanted: 980
        onClosed: panel.dismiss()

        CardStack {
            implicitHeight: Theme.isSmall ? 400 : 520
            spacing: Theme.gap

            ChoiceRow {
                width: parent.width
                labels: [Words.of("txtHelpDay"), Words.of("txtRaces"), Words.of("txtRiders"), Words.of("txtClub")]
                chosen: panel.screen.tab
                onPicked: index => panel.screen.OpenTab(index)
            }
            Grid {
                id: facts
                readonly property var page: panel.pages[panel.screen.tab]

                width: parent.width
                visible: page
                columns: 2
                spacing: Theme.gap

                Repeater {
                    model: facts.page?.icons

                    HelpFact {
                        required property int index
                        required property string modelData
                        width: (facts.width - facts.spacing) / 2
                        icon: modelData
                        title: Words.of(facts.page.words + (index + 1))
                        text: Words.of(facts.page.words + "Text" + (index + 1))
                    }
                }
            }
            SpecialityGuide {
                width: parent.width
                visible: panel.screen.tab === panel.ridersTab
                screen: panel.screen
            }

            actions: Row {
                anchors.right: parent.right
                spacing: 12

                ActionButton {
                    visible: panel.screen.hasConsole
                    icon: "terminal"
                    text: "Console"
                    onClicked: panel.screen.consolePanel.open()
                }
                ActionButton {
                    icon: "build_circle"
                    text: Words.of("txtFixTitle")
                    onClicked: {
                        panel.dismiss()
                        panel.screen.repair.OpenFixPanel()
                    }
                }
                ActionButton {
                    icon: "bug_report"
                    text: Words.of("txtReportFault")
                    onClicked: {
                        panel.dismiss()
                        panel.screen.manager.screenWith("OpenBuggy").OpenBuggy()
                    }
                }
            }
        }
    }
}
