import QtQuick
import Dossard

/// The form of a new team: its name, its country, its manager, and how it will come to the start.
NewTeamWindow {
    id: view

    function goOn() {
        screen.TeamOutfit()
        ;[teamName, abbreviation, country, firstName, surname].find(field => field.isWrong)?.forceActiveFocus()
    }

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

                NameInput {
                    id: teamName
                    width: parent.width
                    focus: true
                    label: Words.of("txtTeamName")
                    rule: Words.of("txtTeamNameRule")
                    field: view.screen.teamName
                    onEntered: abbreviation.forceActiveFocus()
                }
                CheckedInput {
                    id: abbreviation
                    width: parent.width
                    label: Words.of("txtAbbreviation")
                    rule: Words.of("txtAbbreviationRule")
                    longest: 3
                    isWrong: view.screen.teamAbbError
                    control: view.screen.abb
                    onEntered: country.forceActiveFocus()
                }
                Column {
                    width: parent.width
                    spacing: 4

                    FieldLabel {
                        width: parent.width
                        text: Words.of("txtCountry")
                        isWrong: view.screen.countryError
                    }
                    CountryButton {
                        id: country
                        width: parent.width
                        country: view.screen.country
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

                NameInput {
                    id: firstName
                    width: parent.width
                    label: Words.of("txtFirstName")
                    rule: Words.of("txtPersonNameRule")
                    field: view.screen.managerName
                    onEntered: surname.forceActiveFocus()
                }
                NameInput {
                    id: surname
                    width: parent.width
                    label: Words.of("txtSurname")
                    rule: Words.of("txtPersonNameRule")
                    field: view.screen.managerSurname
                    onEntered: view.goOn()
                }
            }
        }
    }

    TeamPresentation {
        anchors { left: form.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: next.top; bottomMargin: Theme.gap }
        kit: view.screen.kit
        name: view.screen.teamName.name
        abb: view.screen.abb.text
        country: view.screen.country
        manager: [view.screen.managerName.name, view.screen.managerSurname.name].join(" ").trim()
    }
    ActionButton {
        id: next
        anchors { right: parent.right; bottom: parent.bottom }
        width: 300
        kind: ActionButton.Next
        icon: "checkroom"
        text: Words.of("txtTeamKit")
        onClicked: view.goOn()
    }

    above: CountryPicker {
        panel: view.screen.showCountry
        countries: view.screen.countries
        onTaken: view.screen.SelectCountry()
    }
}
