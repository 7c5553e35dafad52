import QtQuick
import Dossard

/// The frame of a screen: the top bar and the room below it. Escape and the phone's Back key do what the
/// back button does. What must cover the bar too, such as a dialog, goes into `above`.
FocusScope {
    id: page

    property alias title: bar.title
    property alias canGoBack: bar.canGoBack
    property alias tabs: bar.tabs
    property alias tabLocks: bar.tabLocks
    property alias tab: bar.tab
    property alias money: bar.money
    property alias moneyToday: bar.moneyToday
    property alias moneyNote: bar.moneyNote
    property alias isMoneyNoteBad: bar.isMoneyNoteBad
    property alias tokens: bar.tokens
    property alias lead: bar.lead
    property alias centre: bar.centre
    property alias tools: bar.tools
    default property alias body: room.data
    property alias above: cover.data
    signal back()
    signal tabPicked(int index)
    signal moneyAsked()
    signal tokensAsked()

    focus: true
    Keys.onEscapePressed: event => {
        event.accepted = canGoBack
        if (canGoBack)
            back()
    }

    InputBlocker {}
    TopBar {
        id: bar
        anchors { left: parent.left; right: parent.right }
        onBack: page.back()
        onTabPicked: index => page.tabPicked(index)
        onMoneyAsked: page.moneyAsked()
        onTokensAsked: page.tokensAsked()
    }
    Item {
        id: room
        anchors { fill: parent; margins: Theme.margin; topMargin: Theme.barHeight + Theme.margin }
    }
    Item {
        id: cover
        anchors.fill: parent
    }
}
