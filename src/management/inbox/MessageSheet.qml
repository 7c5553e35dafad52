import QtQuick
import Dossard

/// The opened message, below a picture.
Card {
    id: sheet

    required property MessagesScreen screen
    readonly property messageLine message: screen.shown
    readonly property bool isOpen: message.code
    readonly property var places: ({     // that a message brings to mind
        msgTFinStage: "stage-altamontana", msgTAceptadoEnCarrera: "stage-mediamontana",
        msgTRechazadoEnCarrera: "stage-mediamontana", msgTEntrenado: "stage-llano", msgTSubesNivel: "stage-crono",
        InicioTemporadaT: "stage-crono"
    })
    readonly property int headHeight: Theme.isSmall ? 64 : 190

    padding: Theme.isSmall ? Theme.gap : 28

    Item {
        id: letterhead
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: -sheet.padding + 1 }
        height: sheet.headHeight
        visible: sheet.isOpen
        clip: true

        Picture {
            anchors.fill: parent
            path: "UI/Stages/" + (sheet.places[sheet.message.kind] ?? "pb_0")
            fillMode: Image.PreserveAspectCrop
        }
        ClubStripes { anchors.fill: parent; visible: !sheet.places[sheet.message.kind] }
        RoundedCorners { anchors.bottomMargin: -radius }
    }
    MessageIcon {
        id: badge
        anchors { left: parent.left; verticalCenter: letterhead.bottom }
        visible: sheet.isOpen
        width: Theme.isSmall ? 48 : 72
        height: width
        border { width: 4; color: Theme.card }
        kind: sheet.message.kind
        isNew: true
    }
    Loader {
        anchors { left: parent.left; right: parent.right; top: badge.bottom; bottom: parent.bottom; topMargin: Theme.gap }
        active: sheet.isOpen
        sourceComponent: CardStack {
            subject: sheet.message.code
            spacing: Theme.gapSmall

            GameText {
                width: parent.width
                text: sheet.message.title
                wrapMode: Text.Wrap
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
            GameText {
                width: parent.width
                text: sheet.message.sender
                color: Theme.quiet
            }
            GameText {
                width: parent.width
                topPadding: Theme.gap
                text: sheet.screen.body
                wrapMode: Text.Wrap
                font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textLarge + 2
                lineHeight: 1.5
            }

            actions: ActionButton {
                readonly property CampResultScreen camp: sheet.screen.manager.screenWith("OpenCampResult")
                width: parent.width
                visible: camp && sheet.screen.campResult.length
                kind: ActionButton.Next
                icon: "insights"
                text: Words.of("txtSeeResults")
                onClicked: camp.OpenCampResult(sheet.screen.campResult)
            }
        }
    }
    EmptyState {
        anchors.centerIn: parent
        visible: !sheet.isOpen
        width: Math.min(360, parent.width)
        icon: "drafts"
        title: Words.of("txtChooseMessage")
    }
}
