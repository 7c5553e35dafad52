import QtQuick
import Dossard

/// The form of a new team: its name, its country, its manager, and how it will come to the start.
NewTeamWindow {
    id: view

    title: Words.of("txtNewTeam")
    step: 0

    ScrollArea {
        id: form
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
        width: Math.min(440, parent.width * 0.42)

        Card {
            width: parent.width
            height: 286 + Theme.gap
            caption: Words.of("txtTeam")

            SectionMark { shown: view.screen.teamMarked }
            Column {
                anchors { left: parent.left; right: parent.right }
                spacing: 12

                CheckedInput {
                    width: parent.width
                    label: Words.of("txtTeamName")
                    rule: Words.of("txtTeamNameRule")
                    isWrong: view.screen.teamName.isWrong
                    control: view.screen.teamName.input
                }
                CheckedInput {
                    width: parent.width
                    label: Words.of("txtAbbreviation")
                    rule: Words.of("txtAbbreviationRule")
                    isWrong: view.screen.teamAbbError
                    control: view.screen.abb
                }
                Column {
                    width: parent.width
                    spacing: 4

                    FieldLabel {
                        width: parent.width
                        text: Words.of("txtCountry")
                        rule: view.screen.country > 0 ? "" : Words.of("txtChooseCountry")
                        isWrong: view.screen.countryError
                    }
                    CountryButton {
                        width: parent.width
                        country: view.screen.country
                        name: view.screen.countryName
                        isWrong: view.screen.countryError
                        onClicked: view.screen.ShowCountryList()
                    }
                }
            }
        }
        Card {
            width: parent.width
            height: 206 + Theme.gap
            caption: Words.of("txtManager")

            SectionMark { shown: view.screen.managerMarked }
            Column {
                anchors { left: parent.left; right: parent.right }
                spacing: 12

                CheckedInput {
                    width: parent.width
                    label: Words.of("txtFirstName")
                    rule: Words.of("txtFirstNameRule")
                    isWrong: view.screen.managerName.isWrong
                    control: view.screen.managerName.input
                }
                CheckedInput {
                    width: parent.width
                    label: Words.of("txtSurname")
                    rule: Words.of("txtSurnameRule")
                    isWrong: view.screen.managerSurname.isWrong
                    control: view.screen.managerSurname.input
                }
            }
        }
    }

    TeamPresentation {
        anchors { left: form.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: next.top; bottomMargin: Theme.gap }
        kit: view.screen.kit
        name: view.screen.teamName.input.text
        abb: view.screen.abb.text
        country: view.screen.country
        manager: [view.screen.managerName.input.text, view.screen.managerSurname.input.text].join(" ").trim()
    }
    ActionButton {
        id: next
        anchors { right: parent.right; bottom: parent.bottom }
        width: 300
        kind: ActionButton.Next
        icon: "checkroom"
        text: Words.of("txtTeamKit")
        onClicked: view.screen.TeamOutfit()
    }

    above: CountryPicker { screen: view.screen }
}
