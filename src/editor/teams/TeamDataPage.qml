import QtQuick
import Dossard

/// A team's name, country and kit. What is typed shows at once on its presentation.
Page {
    id: page

    required property EditorControl screen
    readonly property TeamEditor team: screen.teams

    title: Words.of("txtTeam")
    canGoBack: false
    tools: FormButtons {
        onDiscarded: page.team.BtnDiscardEditTeam()
        onSaved: page.team.SaveTeamData()
    }

    ScrollArea {
        id: form
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; topMargin: -Theme.margin; bottomMargin: -Theme.margin }
        width: Math.min(440, parent.width * 0.42)

        Card {
            width: parent.width
            height: fields.height + 2 * padding

            Column {
                id: fields
                anchors { left: parent.left; right: parent.right }
                spacing: 12

                CheckedInput {
                    width: parent.width
                    label: Words.of("txtTeamName")
                    rule: Words.of("txtWorldNameRule")
                    isWrong: page.team.isNameWrong
                    longest: page.team.longestName
                    control: page.team.name
                    onEntered: abbreviation.forceActiveFocus()
                }
                CheckedInput {
                    id: abbreviation
                    width: parent.width
                    label: Words.of("txtAbbreviation")
                    rule: Words.of("txtAbbreviationRule")
                    isWrong: page.team.isAbbWrong
                    longest: 3
                    control: page.team.abb
                }
                Column {
                    width: parent.width
                    spacing: 4
                    FieldLabel { width: parent.width; text: Words.of("txtCountry") }
                    CountryButton { width: parent.width; country: page.team.country; onClicked: page.team.BtnCountrySelect() }
                }
            }
        }
        Pressable {
            id: kit
            width: parent.width
            height: 128
            radius: Theme.radius
            spoken: Words.of("txtTeamKit")
            onClicked: page.team.BtnEditEquipacion()

            Rectangle {
                anchors.fill: parent
                radius: kit.radius
                color: kit.hovered ? Theme.raised : Theme.card
                border.color: kit.hovered ? Theme.accent : Theme.edge
            }
            DesignedKit {
                id: outfit
                anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
                width: 78
                kit: page.team.kit
                shorts: page.team.kit.cStyle
            }
            Column {
                anchors { left: outfit.right; right: arrow.left; margins: Theme.gap; verticalCenter: parent.verticalCenter }
                spacing: 4
                GameText { width: parent.width; text: Words.of("txtTeamKit"); fits: true; font.pixelSize: Theme.textTitle; font.weight: Font.Bold }
                GameText { width: parent.width; wrapMode: Text.Wrap; text: Words.of("txtTeamKitText"); color: Theme.quiet }
            }
            WayOn { id: arrow; anchors.rightMargin: 12; size: 32; color: Theme.quiet }
        }
    }
    TeamPresentation {
        anchors { left: form.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        kit: page.team.kit
        name: page.team.name.text
        abb: page.team.abb.text
        country: page.team.country
    }

    above: CountryPicker {
        panel: page.team.showCountry
        countries: page.team.countries
        onTaken: page.team.SelectCountry()
    }
}
