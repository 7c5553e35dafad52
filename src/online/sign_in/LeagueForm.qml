import QtQuick
import Dossard

/// A name for a team that is new in the league.
Item {
    id: form

    required property GoogleCheck screen

    ScrollArea {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: go.top; bottomMargin: 8 }
        spacing: Theme.isSmall ? 8 : 18

        GameText {
            anchors.left: parent.left       // the right, in Arabic
            width: parent.width - 44        // clear of the cross
            topPadding: Theme.isSmall ? 0 : 30
            text: Words.with("txtWelcome", form.screen.userName)
            fits: true
            font { pixelSize: Theme.textHuge; weight: Font.Bold }
        }
        NameInput {
            width: parent.width
            label: Words.of("txtTeamName")
            rule: Words.of("txtTeamNameRule")
            field: form.screen.names.team
            onEntered: abbreviation.forceActiveFocus()
        }
        CheckedInput {
            id: abbreviation
            width: parent.width
            label: Words.of("txtAbbreviation")
            rule: Words.of("txtAbbreviationRule")
            control: form.screen.names.abb.input
            isWrong: form.screen.names.abb.isWrong
            longest: 3
            onEntered: form.screen.RegisterBtn()
        }
        FaultText {
            width: parent.width
            text: form.screen.fault ? Words.of(form.screen.fault) : ""
        }
    }
    ActionButton {
        id: go
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        implicitHeight: 54
        kind: ActionButton.Next
        text: Words.of("txtRegister")
        usable: !form.screen.names.team.isWrong && !form.screen.names.abb.isWrong && !form.screen.isAsking
        onClicked: form.screen.RegisterBtn()
    }
}
