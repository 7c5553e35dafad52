import QtQuick
import Dossard

/// The bar above a screen. `lead` takes the place of back and title, `centre` that of the tabs, and
/// `tools` stand at the end.
Item {
    id: bar

    property string title
    property bool canGoBack: true
    property var tabs: []
    property var tabLocks: []           // as the `locks` of a TabRow
    property int tab: 0
    property string money
    property string moneyToday          // beside the money, if the note below it says something else
    property string moneyNote
    property bool isMoneyNoteBad: false
    property string tokens
    property Component lead
    property Component centre
    property Component tools
    signal back()
    signal tabPicked(int index)
    signal moneyAsked()
    signal tokensAsked()

    height: Theme.barHeight

    Rectangle {
        x: Theme.screen.x
        y: Theme.screen.y
        width: Theme.screen.width
        height: bar.height - y
        color: Theme.bar

        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 1
            color: Theme.line
        }
    }

    IconButton {
        id: backButton
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        visible: bar.canGoBack && !bar.lead
        raised: true
        icon: LayoutMirroring.enabled ? "arrow_forward" : "arrow_back"
        spoken: Words.of("txtBack")
        onClicked: bar.back()
    }
    GameText {
        anchors {
            left: backButton.visible ? backButton.right : parent.left
            leftMargin: backButton.visible ? 14 : Theme.margin
            right: middle.left
            rightMargin: Theme.gap
            verticalCenter: parent.verticalCenter
        }
        visible: !bar.lead
        opacity: truncated && width < 80 ? 0 : 1        // two letters tell nobody anything
        text: bar.title
        fits: true
        font.pixelSize: Theme.textTitle
        font.weight: Font.DemiBold
    }
    Loader {
        // That `lead` may take
        readonly property real room: (LayoutMirroring.enabled ? bar.width - middle.x - middle.width : middle.x) - Theme.margin - Theme.gap
        anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
        visible: width <= room          // the smallest phones have none while the money needs a note
        sourceComponent: bar.lead
    }

    Loader {
        id: middle
        readonly property real room: bar.width - end.width - 2 * Theme.margin - Theme.gap    // that `centre` may take
        anchors {
            verticalCenter: parent.verticalCenter
            horizontalCenter: parent.horizontalCenter
            horizontalCenterOffset: Math.min(0, parent.width / 2 - end.width - Theme.margin - Theme.gap - width / 2)
        }
        sourceComponent: bar.centre ?? (bar.tabs.length ? tabRow : null)
    }
    Component {
        id: tabRow
        TabRow {
            labels: bar.tabs
            locks: bar.tabLocks
            chosen: bar.tab
            onPicked: index => bar.tabPicked(index)
        }
    }

    Row {
        id: end
        anchors { right: parent.right; rightMargin: Theme.margin; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 0 : 4

        BalanceButton {
            anchors.verticalCenter: parent.verticalCenter
            visible: bar.tokens
            icon: "toll"
            iconColor: Theme.accent
            text: bar.tokens
            onClicked: bar.tokensAsked()
        }
        BalanceButton {
            anchors.verticalCenter: parent.verticalCenter
            visible: bar.money
            icon: "account_balance_wallet"
            iconColor: Theme.good
            text: bar.money
            aside: bar.moneyToday
            note: bar.moneyNote
            noteColor: bar.isMoneyNoteBad ? Theme.dangerText : Theme.good
            onClicked: bar.moneyAsked()
        }
        Loader {
            anchors.verticalCenter: parent.verticalCenter
            visible: bar.tools
            sourceComponent: bar.tools
        }
    }
}
