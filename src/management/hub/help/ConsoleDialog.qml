import QtQuick
import Dossard

/// Runs an operation of the hub by its name. In developers' builds only.
GameDialog {
    id: dialog

    required property HelpScreen screen
    property string operation

    panel: screen.consolePanel
    icon: "terminal"
    title: "Run an operation"
    details: TextInputBox {
        icon: "chevron_right"
        text: dialog.operation
        onTyped: text => dialog.operation = text
    }
    decline: Words.of("txtCancel")
    accept: "Run"
    onAccepted: screen.EjecutarInstruccion(operation)
}
