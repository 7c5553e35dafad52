import QtQuick
import Dossard

/// Shows its content, made at the first opening, while the engine's `panel` is open, or else `isOpen` is on.
/// Nothing below can be reached meanwhile unless it isn't `modal`. `dismissed` comes with Escape and a press
/// beside the content, unless that is a form; a panel closes by it.
FocusScope {
    id: view

    property Panel panel
    property bool isOpen: panel ? panel.isOpen : false
    property bool modal: true
    property bool dismissible: true
    property bool settles: true         // nothing can be pressed at once after it has opened or closed
    default property Component content
    signal dismissed()

    property real presence: isOpen ? 1 : 0
    property Item focusBefore
    property Item typedInto             // a field that has the focus at each opening

    function dismiss() {
        if (!dismissible)
            return
        if (panel)
            panel.close()
        dismissed()
    }
    /// Who gets the focus back; not a panel that has closed at the same moment, but who had it before that one.
    function heir() {
        for (let item = focusBefore; item; item = item.parent)
            if (item.heir && !item.isOpen)
                return item.heir()
        return focusBefore ?? parent
    }
    function moveFocus() {
        if (!modal)
            return
        if (isOpen) {
            if (!activeFocus)       // it may have kept it since the last time
                focusBefore = Window.activeFocusItem
            forceActiveFocus()
            typedInto?.forceActiveFocus()
            Qt.callLater(findTypedInto)
        } else if (activeFocus) {
            heir()?.forceActiveFocus()
        }
    }
    function findTypedInto() {
        if (isOpen && Window.activeFocusItem?.cursorPosition !== undefined)
            typedInto = Window.activeFocusItem
    }
    function turn() {
        moveFocus()
        if (settles)
            Window.window?.settle()
    }
    onIsOpenChanged: turn()
    Component.onCompleted: if (isOpen) Qt.callLater(turn)   // the page below takes the focus when it is complete
    Keys.onEscapePressed: event => {
        event.accepted = visible && (modal || dismissible)      // a closed one may still have the focus
        if (isOpen)
            dismiss()
    }

    anchors.fill: parent
    visible: isOpen || presence > 0
    Behavior on presence { NumberAnimation { duration: Theme.panel; easing.type: Easing.OutQuint } }

    InputBlocker {
        enabled: view.modal && view.isOpen
        onClicked: if (!Window.window?.isTypedIn(view)) view.dismiss()

        WholeScreen {
            visible: view.modal
            opacity: view.presence
            Rectangle { anchors.fill: parent; color: Theme.shade }
        }
    }
    Loader {
        anchors.fill: parent
        anchors.topMargin: (1 - view.presence) * 40
        anchors.bottomMargin: -anchors.topMargin
        active: view.isOpen || item !== null
        enabled: view.isOpen
        opacity: view.presence
        focus: true
        sourceComponent: view.content
    }
}
