import QtQuick
import Dossard

/// A rider's appearance. Each choice is his own face with that one thing changed.
Page {
    id: page

    required property EditorControl screen
    readonly property FaceEditor face: screen.face
    readonly property int parts: 26

    function nameOf(part) { return Words.of("txtFacePart" + part) }
    function numberOf(part, value) { return Number(value) + (part ? 1 : 0) }

    title: Words.of("txtAppearance")
    canGoBack: false
    tools: FormButtons {
        saving: Words.of("txtAccept")       // into the rider's form
        onDiscarded: page.face.DiscardRiderFace()
        onSaved: page.face.SaveRiderFace()
    }

    Portrait {
        id: portrait
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 260 : 440
        radius: Theme.radius
        source: page.face.portrait
    }
    Rectangle {                         // his jersey may be as light as the name
        anchors { fill: name; margins: -Theme.gapSmall; leftMargin: -12; rightMargin: name.width - name.contentWidth - 12 }
        radius: Theme.radiusSmall
        color: Qt.alpha(Theme.well, 0.8)
    }
    GameText {
        id: name
        anchors { left: portrait.left; right: portrait.right; bottom: portrait.bottom; margins: Theme.gap; leftMargin: Theme.gap + 4 }
        text: page.screen.rider.riderName.name + " " + page.screen.rider.riderSurname.name
        fits: true
        font.pixelSize: Theme.textHuge
        font.weight: Font.Bold
    }

    // Colours and hair above, the shape of the face below
    Card {
        id: list
        anchors { left: portrait.right; leftMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 184 : 230
        padding: 4

        ListView {
            id: view
            anchors.fill: parent
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: page.parts
            currentIndex: page.face.part
            delegate: Column {
                id: entry
                required property int index
                readonly property bool isHere: index === page.face.part
                width: view.width
                height: visible ? implicitHeight : 0
                visible: index !== 4 || !page.screen.isWomens       // no beard

                SectionTitle {
                    anchors { left: parent.left; leftMargin: 12 }
                    visible: entry.index === 0 || entry.index === 5
                    topPadding: 12
                    bottomPadding: 6
                    text: Words.of(entry.index === 0 ? "txtColoursAndHair" : "txtFaceShape")
                }
                Pressable {
                    id: choice
                    width: parent.width
                    height: Theme.touch
                    spoken: page.nameOf(entry.index)
                    onClicked: page.face.choosePart(entry.index)
                    Rectangle { anchors.fill: parent; radius: choice.radius; color: entry.isHere ? Theme.raised : choice.hovered ? Theme.hover : "transparent" }
                    Rectangle { anchors { left: parent.left; top: parent.top; bottom: parent.bottom; topMargin: 8; bottomMargin: 8 } visible: entry.isHere; width: 3; radius: 1.5; color: Theme.accent }
                    GameText {
                        anchors { left: parent.left; leftMargin: 12; right: number.left; verticalCenter: parent.verticalCenter }
                        text: page.nameOf(entry.index)
                        fits: true
                        font.weight: entry.isHere ? Font.DemiBold : Font.Normal
                    }
                    NumberText { id: number; anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter } text: page.numberOf(entry.index, page.face.modifiedFace[entry.index]); color: Theme.quiet }
                }
            }
        }
        ScrollFade { view: view }
        ScrollMark { view: view; parent: view }
    }
    Card {
        anchors { left: list.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        caption: page.nameOf(page.face.part)

        GridView {
            id: grid
            readonly property int gap: 12

            anchors { fill: parent; margins: -gap / 2 }
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            cellWidth: width / 3
            cellHeight: Theme.isSmall ? cellWidth : Math.min(cellWidth, height / 4)
            model: page.face.options
            delegate: Item {
                id: cell
                required property int modelData
                width: grid.cellWidth
                height: grid.cellHeight

                Pressable {
                    id: option
                    readonly property bool isChosen: Number(page.face.modifiedFace[page.face.part]) === cell.modelData

                    anchors { fill: parent; margins: grid.gap / 2 }
                    radius: Theme.radius
                    spoken: page.nameOf(page.face.part) + " " + number.text
                    Accessible.role: Accessible.RadioButton
                    onClicked: page.face.UpdateRiderFace(cell.modelData)

                    Portrait {
                        anchors.fill: parent
                        radius: Theme.radius
                        source: page.face.modifiedFace ? page.face.portraitWith(page.face.modifiedFace, page.face.part, cell.modelData) : ""
                    }
                    Rectangle {
                        anchors.fill: parent
                        radius: Theme.radius
                        color: "transparent"
                        border { width: option.isChosen ? 4 : option.hovered ? 2 : 0; color: option.isChosen ? Theme.accent : Theme.text }
                    }
                    Rectangle {
                        anchors { left: parent.left; bottom: parent.bottom; margins: 8 }
                        width: 26
                        height: 26
                        radius: 13
                        color: option.isChosen ? Theme.accent : Theme.shade
                        GameText { id: number; anchors.centerIn: parent; text: page.numberOf(page.face.part, cell.modelData); color: option.isChosen ? Theme.accentInk : Theme.text; font.weight: Font.Bold }
                    }
                }
            }
        }
        ScrollMark { view: grid; parent: grid }
    }
}
