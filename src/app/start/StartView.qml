import QtQuick
import Dossard

/// The first screen: the title, and over it, once, the choice of the language and the privacy page.
FocusScope {
    id: view

    required property Initialization screen

    component Prompt: PanelView {
        modal: false
        dismissible: false
        onIsOpenChanged: if (isOpen) forceActiveFocus()
        Component.onCompleted: if (isOpen) forceActiveFocus()
    }

    LoadingTitle {
        anchors.fill: parent
        canvas: view.screen.loadingCanvas
        isRaised: view.screen.langPopUp.isOpen || view.screen.privacyPolicy.isOpen
    }
    Prompt {
        isOpen: view.screen.privacyPolicy.isOpen && !view.screen.langPopUp.isOpen
        FocusScope {
            focus: true
            PrivacyPage {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 68 : 150 }
                width: Math.min(1120, parent.width - 2 * Theme.margin)
                height: Math.min(implicitHeight, parent.height - 68 - Theme.margin)
                onAccepted: view.screen.AceptLegals()
                onBack: view.screen.BackToLanguages()
            }
        }
    }
    Prompt {
        panel: view.screen.langPopUp
        FocusScope {
            focus: true
            LanguageChoice {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Theme.isSmall ? 68 : 160 }
                width: Math.min(1080, parent.width - 2 * Theme.margin)
                height: Math.min(implicitHeight, parent.height - 68 - Theme.margin)
                languages: view.screen.languages
                proposed: view.screen.lang
                onPicked: index => view.screen.FirstLanguageSelect(index)
            }
        }
    }
    GameText {
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap }
        text: view.screen.update?.verText ?? ""
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
    }
    GameDialog {
        isOpen: view.screen.update?.failure ?? false
        icon: "sd_card_alert"
        title: Words.of(view.screen.update?.failureTitle ?? "txtCopyFailed")
        text: view.screen.update?.failure ?? ""
        accept: Words.of("txtRetry")
        onAccepted: view.screen.update.tryAgain()
    }
}
