import QtQuick
import Dossard

/// The management scene: the page of the window in play, and the panels that can lie over any page. Pages stay as
/// they were left, with their lists at the same place, for whoever comes back; who opens one anew begins at its top.
FocusScope {
    id: view

    required property Desk screen
    readonly property int inPlay: screen.currentWindow

    function toTop(item) {
        if (item instanceof ScrollArea || item instanceof SortableList)
            item.toTop()
        if (item instanceof SortableList)
            Qt.callLater(item.showChosen)
        for (let i = 0; i < item.children.length; ++i)
            toTop(item.children[i])
    }
    onInPlayChanged: Window.window?.settle()
    Connections {
        target: view.screen
        function onSuperLocked() { view.Window.window?.settle() }
    }

    Binding {
        target: Theme
        property: "club"
        value: "#" + view.screen.clubColor.slice(-6)
        when: view.screen.clubColor
    }
    Binding {
        target: Theme
        property: "clubSecond"
        value: "#" + view.screen.clubSecond.slice(-6)
        when: view.screen.clubSecond
    }

    // Pages are read ahead while the player looks at the first one: opening one takes a quarter of the time then.
    Timer {
        property var pages
        interval: 500
        running: true
        onTriggered: pages = view.screen.pages.filter(page => page.file).map(
            page => Qt.createComponent("qrc:/Dossard/management/" + page.file + ".qml", Component.Asynchronous, view))
    }

    // So are the squads' faces, as large as lists show them: both appear at once.
    Repeater {
        model: view.screen.squadFaces
        Portrait {
            required property string modelData
            visible: false
            source: modelData
        }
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
                if (item && view.screen.isPageNew)
                    view.toTop(item)
                if (!item)
                    setSource(Qt.resolvedUrl("../" + modelData.file + ".qml"), {screen: modelData.screen})
                forceActiveFocus()
            }
            onIsShownChanged: show()
            Component.onCompleted: show()
        }
    }

    Loader {
        anchors.fill: parent
        Component.onCompleted: setSource(Qt.resolvedUrl("../" + view.screen.panels + ".qml"), {screen: view.screen})
    }
    Loader {
        anchors.fill: parent
        Component.onCompleted: if (view.screen.guest.panel) setSource("qrc:/Dossard/" + view.screen.guest.panel + ".qml", {screen: view.screen.guest.screen})
    }
    GameDialog {
        panel: view.screen.dataTween
        icon: "event_busy"
        title: Words.of("txtNoRaceNow")
        text: Words.of("txtNoRaceNowText")
        accept: Words.of("txtContinue")
        onAccepted: view.screen.ReloadManager()
    }
    PanelView {
        panel: view.screen.megaSIM.panel
        dismissible: false
        QuickResultView { screen: view.screen.megaSIM }
    }
    GameDialog {
        readonly property DebtQuestion question: view.screen.debtQuestion
        panel: question.panel
        icon: "warning"
        kind: question.missing ? ActionButton.Next : ActionButton.Danger
        title: Words.of(question.missing ? "txtDebtTooHigh" : "txtIntoDebt")
        text: Words.of(question.missing ? "txtDebtTooHighText" : view.screen.debtText)
        details: Column {
            ValueRow { width: parent.width; text: Words.of("txtBalanceThen"); value: view.screen.debtQuestion.balance; color: Theme.dangerText }
            ValueRow { width: parent.width; visible: view.screen.debtQuestion.missing; text: Words.of("txtMissing"); value: view.screen.debtQuestion.missing }
        }
        decline: question.missing ? "" : Words.of("txtCancel")
        accept: Words.of(question.missing ? "txtClose" : "txtSpendAnyway")
        onAccepted: question.accept()
    }
    Loader {
        anchors.fill: parent
        active: view.screen.ratePrompt
        sourceComponent: RatePrompt { prompt: view.screen.ratePrompt }
    }
    RewardedVideoView { video: view.screen.video }
    Notice {
        panel: view.screen.failureNotice
        icon: "error"
        color: Theme.dangerText
        text: Words.of(view.screen.failureText)
    }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
