import QtQuick
import Dossard

/// Where the club changes its kit.
Page {
    id: page

    required property ClubKitScreen screen
    readonly property Desk manager: screen.manager

    title: Words.of("txtKit")
    tokens: Words.number(manager.tokens)
    onTokensAsked: manager.screenWith("OpenGetTokens").OpenGetTokens()
    onBack: screen.leave()
    Keys.forwardTo: studio
    above: UnsavedDialog {
        panel: page.screen.unsaved
        onAccepted: page.screen.CloseOufitPopUp()
    }

    KitStudio {
        id: studio
        anchors.fill: parent
        kit: page.screen.kit
        actions: Loader {
            width: parent.width
            sourceComponent: page.screen.price ? paid : free
        }
    }
    Component {
        id: paid

        TokenOrVideoButtons {
            manager: page.manager
            accept: Words.of("txtSave")
            onPaid: page.screen.SaveOutfitTokens()
            onWatched: page.screen.SaveOutfitAd()
        }
    }
    Component {
        id: free

        ActionButton {
            kind: ActionButton.Next
            text: Words.of("txtSave")
            onClicked: page.screen.SaveOutfitTokens()
        }
    }
}
