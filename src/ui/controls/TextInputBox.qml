import QtQuick
import Dossard

/// A line of text to type. Shows its `control`, the engine's TextValue. Without one it shows `text`, and the
/// owner changes that when `typed` tells to. `finished` comes with Enter and when the player goes elsewhere,
/// `searched` with Enter in a field with the icon "search": nothing is kept that stands there.
Rectangle {
    id: box

    property TextValue control
    property string text: control ? control.text : ""
    property bool usable: control ? control.usable : true
    property string hint                // shown while nothing is typed
    property string spoken: hint        // what a screen reader says
    property string icon
    readonly property bool searches: icon === "search"
    property bool secret: false         // a password
    property bool digits: false         // a whole number
    property bool isWrong: false        // what stands here can't stay
    property alias longest: input.maximumLength
    readonly property int length: input.length + input.preeditText.length
    signal typed(string text)
    signal finished()
    signal searched()

    /// A word that is still being composed counts as typed: on phones, nearly all of them are until a space comes.
    function handOn() {
        const place = input.cursorPosition
        const composed = input.preeditText.slice(0, longest - input.length)
        const all = input.text.slice(0, place) + composed + input.text.slice(place)
        if (control)
            control.type(all)
        else
            typed(all)
    }

    /// The text may come back corrected while the player types in the middle of it: the cursor stays there. A
    /// word would be lost if it were corrected while it is composed.
    function show() {
        if (input.composes || input.text === text)
            return
        const place = input.cursorPosition
        const before = input.text.slice(0, place).toLowerCase()
        const after = input.length - place
        input.text = text
        if (input.activeFocus)
            input.cursorPosition = before && text.toLowerCase().startsWith(before) ? place : Math.max(0, text.length - after)
    }
    onTextChanged: show()
    onActiveFocusChanged: if (activeFocus) input.forceActiveFocus()

    function search(event) {
        event.accepted = searches
        if (searches)
            searched()
    }
    Keys.onReturnPressed: event => search(event)
    Keys.onEnterPressed: event => search(event)

    implicitWidth: 280
    implicitHeight: 48
    radius: 10
    color: Theme.well
    border { width: input.activeFocus ? 2 : 1; color: isWrong ? Theme.danger : input.activeFocus ? Theme.accent : Theme.line }
    opacity: usable ? 1 : 0.5

    TypingArea {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: Math.max(parent.height, Theme.reach)
        enabled: box.usable
        field: input
    }
    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        visible: name
        width: visible ? size : 0
        name: box.icon
        size: 20
        color: Theme.quiet
    }
    TextInput {
        id: input
        readonly property Item focusedPart: box
        property bool isEdited: false       // since it got the focus
        onActiveFocusChanged: {
            isEdited = composes = false
            box.show()      // some keyboards take their last word back
        }
        anchors { fill: parent; leftMargin: sign.width + (box.icon ? 20 : 14); rightMargin: 14 }
        enabled: box.usable
        activeFocusOnTab: true
        horizontalAlignment: TextInput.AlignLeft
        verticalAlignment: TextInput.AlignVCenter
        clip: true
        color: Theme.text
        selectionColor: Theme.accent
        selectedTextColor: Theme.accentInk
        font.pixelSize: Theme.textLarge
        inputMethodHints: box.digits ? Qt.ImhDigitsOnly : box.secret ? Qt.ImhSensitiveData : Qt.ImhNone
        validator: RegularExpressionValidator { regularExpression: box.digits ? /[0-9]*/ : /.*/ }
        EnterKey.type: box.searches ? Qt.EnterKeySearch : Qt.EnterKeyDefault
        echoMode: box.secret ? TextInput.Password : TextInput.Normal
        property bool composes: false
        function endWord() {
            composes = preeditText
            box.show()
        }
        onPreeditTextChanged: {
            if (!activeFocus)
                return
            isEdited = composes = true
            box.handOn()
            Qt.callLater(endWord)
        }
        onTextEdited: {
            isEdited = true
            composes = preeditText
            box.handOn()
            box.show()
        }
        onEditingFinished: box.finished()
        Accessible.role: Accessible.EditableText
        Accessible.name: box.spoken
        Accessible.passwordEdit: box.secret
        Keys.onEscapePressed: event => {    // who has typed leaves the field first; a page that has just opened closes
            event.accepted = isEdited
            if (isEdited)
                focus = false
        }

        GameText {
            anchors.fill: parent
            visible: !input.text && !input.preeditText
            text: box.hint
            color: Theme.faint
            font.pixelSize: Theme.textLarge
        }
    }
}
