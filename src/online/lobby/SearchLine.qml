import QtQuick
import Dossard

/// A text to search for and its button, which is locked while the league looks.
Item {
    id: line

    property alias control: box.control
    readonly property alias field: box
    property bool isSearching: false
    signal searched()

    function search() { if (!isSearching) searched() }

    height: box.height

    TextInputBox {
        id: box
        anchors { left: parent.left; right: go.left; rightMargin: 10 }
        focus: true
        icon: "search"
        spoken: Words.of("txtSearch")
        onSearched: line.search()
    }
    ActionButton {
        id: go
        anchors.right: parent.right
        text: Words.of("txtSearch")
        usable: !line.isSearching
        onClicked: line.search()
    }
    BusyBar {
        anchors { left: parent.left; right: parent.right; top: box.bottom; topMargin: 4 }
        height: 3
        visible: line.isSearching
    }
}
