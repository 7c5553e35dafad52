import QtQuick
import Dossard

/// The player's game worlds. What he begins or opens here he can also share and delete.
Page {
    id: page

    required property EditorControl screen
    readonly property DBSystemControl sharing: screen.sharing

    title: Words.of("txtGameWorlds")
    onBack: screen.Back()

    Row {
        id: cards
        anchors.fill: parent
        spacing: Theme.gap * 1.25

        // Where every world begins. Nothing to press: it never changes.
        Item {
            id: originals
            width: Theme.isSmall ? 190 : 280
            height: parent.height

            Rectangle {
                anchors.fill: parent
                radius: 16
                color: Theme.card
                opacity: 0.6
            }
            KitRow {
                id: kits
                anchors { centerIn: undefined; horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 20 : 60 }
                size: parent.width * 0.27
                kits: [[4, "0D3B82", "F2C200"], [2, "D81E3A", "FFFFFF"], [2, "7A3FA0", "FFFFFF"]]
            }
            Column {
                anchors { left: parent.left; right: parent.right; top: kits.bottom; margins: Theme.margin }
                spacing: Theme.isSmall ? 6 : 12

                GameText {
                    width: parent.width
                    text: Words.of("txtOriginalWorlds")
                    fits: true
                    font.pixelSize: Theme.textTitle
                    font.weight: Font.Bold
                }
                GameText {
                    width: parent.width
                    wrapMode: Text.Wrap
                    text: Words.of("txtOriginalWorldsText")
                    color: Theme.quiet
                    lineHeight: 1.2
                }
            }
        }
        Repeater {
            id: places
            model: page.screen.worlds

            WorldCard {
                width: (cards.width - originals.width - places.count * cards.spacing) / places.count
                height: cards.height
                isFirst: index === 0
                onBegun: page.screen.SelectDBType(code)
                onEdited: page.screen.EditExistingDB(code)
                onDeleted: page.screen.DeleteDB(code)
                onShared: page.sharing.TryUploadingDB(code)
                onRated: page.sharing.OpenRate(code)
            }
        }
    }

    above: Item {
        anchors.fill: parent

        GameDialog {
            panel: page.screen.unfinished
            icon: "history"
            title: Words.of("txtUnfinishedWorld")
            text: page.screen.doomedWorld + "\n" + Words.of("txtUnfinishedWorldText")
            accept: Words.of("txtContinue")
            decline: Words.of("txtClose")
            onAccepted: page.screen.continueUnfinished()
        }
        DeleteWorldDialog {
            screen: page.screen
            panel: page.screen.popUpDelete
            onAccepted: page.screen.ConfirmarBorradoCustom()
        }
        RatingDialog {
            panel: page.sharing.ratePanel
            title: page.sharing.ratedWorld
            text: Words.with("txtMadeBy", page.sharing.ratedOwner)
            onAccepted: page.sharing.Rate(stars)
        }
        GameDialog {
            panel: page.sharing.rated
            icon: "star"
            title: Words.of("txtRatingSent")
            accept: Words.of("txtClose")
            onAccepted: page.sharing.rated.close()
        }
        OwnerNameDialog { sharing: page.sharing }
        WorldNameDialog { sharing: page.sharing }
        SharedPlacePanel {
            sharing: page.sharing
            onReplaceAsked: (id, name) => {
                replacing.older = id
                replacing.title = name
                replacing.isOpen = true
            }
        }
        GameDialog {
            id: replacing
            property int older      // the shared world that would go
            isOpen: false
            icon: "upload"
            kind: ActionButton.Danger
            text: Words.of("txtReplaceWorldText")
            accept: Words.of("txtReplace")
            decline: Words.of("txtCancel")
            onDeclined: isOpen = false
            onAccepted: {
                isOpen = false
                page.sharing.ReplaceDB(older)
            }
        }
        GameDialog {
            panel: page.sharing.sameName
            icon: "upload"
            kind: ActionButton.Danger
            title: page.sharing.worldName.text
            text: Words.of("txtSameWorldName")
            accept: Words.of("txtReplace")
            decline: Words.of("txtAnotherName")
            onDeclined: page.sharing.NameDB()
            onAccepted: {
                page.sharing.sameName.close()
                page.sharing.ReplaceDB(page.sharing.namesake)
            }
        }
        LoadingPanel {
            panel: page.sharing.asking
            text: Words.of("txtLoading")
        }
        LoadingPanel {
            panel: page.sharing.uploadingLock
            text: Words.of("txtSharingWorld")
            progress: page.sharing.progress > 0 && page.sharing.progress < 1 ? page.sharing.progress : -1
        }
        GameDialog {
            readonly property string fault: page.sharing.uploadFault
            panel: page.sharing.uploaded
            icon: fault ? "cloud_off" : "cloud_done"
            kind: fault ? ActionButton.Plain : ActionButton.Next
            title: Words.of(fault ? "txtWorldNotShared" : "txtWorldShared")
            text: Words.of(fault || "txtWorldSharedText")
            accept: Words.of("txtClose")
            onAccepted: page.sharing.CloseUplodingLock()
        }
    }
}
