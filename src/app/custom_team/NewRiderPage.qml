import QtQuick
import Dossard

/// The rider whom the player brings along, and the founding of the team.
NewTeamWindow {
    id: view

    readonly property var specialities: ["txtContra", "txtLider21", "txtLider7", "txtEscalador", "txtSprinter",
                                         "txtPaves", "txtClasicas", "txtCombativo", "txtRodador"]

    function start() {
        screen.StartCreatedGame()
        ;[firstName, surname].find(name => name.isWrong)?.forceActiveFocus()
    }

    title: Words.of("txtOwnRider")
    step: 2

    Card {
        id: names
        anchors { left: parent.left; top: parent.top }
        width: Math.min(600, parent.width * 0.6)
        height: 120 + Theme.gap
        caption: Words.of("txtRider")

        SectionMark { shown: view.screen.riderMarked }
        NameInput {
            id: firstName
            anchors.left: parent.left
            width: (parent.width - Theme.gap) / 2
            focus: true
            label: Words.of("txtFirstName")
            rule: Words.of("txtPersonNameRule")
            field: view.screen.riderName
            onEntered: surname.forceActiveFocus()
        }
        NameInput {
            id: surname
            anchors.right: parent.right
            width: firstName.width
            label: Words.of("txtSurname")
            rule: Words.of("txtPersonNameRule")
            field: view.screen.riderSurname
            onEntered: (view.screen.speciality ? found : grid.children[0]).forceActiveFocus()      // without one, no rider joins
        }
    }
    Card {
        anchors { left: parent.left; top: names.bottom; topMargin: Theme.gap; bottom: parent.bottom }
        width: names.width
        caption: Words.of("txtSpeciality")

        GameText {
            anchors { right: parent.right; top: parent.top; topMargin: -30 }
            width: Math.min(implicitWidth, parent.width * 0.75)
            height: 20
            visible: !view.screen.speciality
            text: Words.of("txtSpecialityRule")
            fits: true
            color: Theme.weak
        }
        Grid {
            id: grid
            anchors.fill: parent
            columns: 3
            spacing: Theme.isSmall ? 8 : 12

            Repeater {
                model: view.specialities

                SpecialityTile {
                    required property int index
                    required property string modelData
                    width: (grid.width - 2 * grid.spacing) / 3
                    height: (grid.height - 2 * grid.spacing) / 3
                    speciality: index + 1
                    text: Words.of(modelData)
                    isChosen: view.screen.speciality === speciality
                    onClicked: view.screen.SeleccionarEspecialidad(speciality)
                }
            }
        }
    }

    RiderPresentation {
        anchors { left: names.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: found.top; bottomMargin: Theme.gap }
        kit: view.screen.kit
        country: view.screen.country
        speciality: view.screen.speciality
        role: view.screen.speciality ? Words.of(view.specialities[view.screen.speciality - 1]) : ""
        firstName: view.screen.riderName.name
        surname: view.screen.riderSurname.name
    }
    ActionButton {
        id: found
        anchors { left: names.right; leftMargin: Theme.gap; right: parent.right; bottom: parent.bottom }
        kind: ActionButton.Next
        icon: "flag"
        text: Words.of("txtStartCareer")
        onClicked: view.start()
    }
}
