import QtQuick
import Dossard

/// The management scene: the page of the window in play, and the panels that can lie over any page. Pages stay as
/// they were left until they are shown again, with their list at the same place.
FocusScope {
    id: view

    required property var screen        // the Manager
    readonly property var night: screen.screenWith("NextDay")
    readonly property var home: screen.screenWith("PlayNext")

    Binding {
        target: Theme
        property: "club"
        value: "#" + view.screen.clubColor.slice(-6)
        when: view.screen.clubColor
    }
    Binding {
        target: Theme
        property: "clubSecond"
        value: "#" + view.home.m2.slice(-6)
        when: view.home.m2
    }

    // Pages are read ahead while the player looks at the first one: opening one takes a quarter of the time then.
    Timer {
        property var pages
        interval: 500
        running: true
        onTriggered: pages = view.screen.pages.filter(page => page.file).map(
            page => Qt.createComponent("qrc:/Dossard/management/" + page.file + ".qml", Component.Asynchronous, view))
    }

    Repeater {
        model: view.screen.pages

        Loader {
            id: room
            required property int index
            required property var modelData
            readonly property bool isShown: index === view.screen.currentPage

            anchors.fill: parent
            visible: opacity > 0
            enabled: isShown
            opacity: isShown ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }

            function show() {
                if (!isShown)
                    return
                if (!item)
                    setSource("qrc:/Dossard/management/" + modelData.file + ".qml", {screen: modelData.screen})
                forceActiveFocus()
            }
            onIsShownChanged: show()
            Component.onCompleted: show()
        }
    }

    ExchangeDialog { screen: view.screen.screenWith("OpenBuyMoney") }
    TokensDialog { screen: view.screen.screenWith("OpenGetTokens") }
    DailyPrizeDialog { screen: view.screen.screenWith("GetDailyPrize") }
    GameDialog {
        panel: view.screen.dataTween
        icon: "event_busy"
        title: Words.of("txtNoRaceNow")
        text: Words.of("txtNoRaceNowText")
        accept: Words.of("txtContinue")
        onAccepted: view.screen.ReloadManager()
    }
    BikeMakersPanel { screen: view.screen.screenWith("OpenHireBike") }
    RegistrationDialog { screen: view.night }
    DayChangeCover { screen: view.night }
    GameDialog {
        panel: view.night.failedTween
        icon: "error"
        title: Words.of("txtCopyFailed")
        accept: Words.of("txtOk")
        onAccepted: view.night.failedTween.close()
    }
    PanelView {
        panel: view.screen.megaSIM.panel
        dismissible: false
        QuickResultView { screen: view.screen.megaSIM }
    }
    RewardedVideoView { video: view.screen.video }
    Notice {
        panel: view.screen.failureNotice
        icon: "error"
        color: Theme.dangerText
        text: Words.of("txtFailed")
    }
    InputBlocker { enabled: view.screen.isLocked }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
