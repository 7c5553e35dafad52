import QtQuick
import Dossard

/// What has just happened, as a commentator says it. Without a connection it says that.
Rectangle {
    id: line

    required property RaceClient screen
    property real room: 400
    readonly property bool isLost: screen.isLost
    readonly property onlineNews news: screen.headline
    readonly property string text: isLost ? Words.of("txtConnecting")
                                 : news.word === "txtNoOrdersNow" ? Words.with("txtFact", news.rider, Words.of(news.word))
                                 : news.word ? Words.with(news.word, news.rider)
                                 : news.gain ? news.rider + " · " + Words.with("txtPointsNumber", "+" + news.gain) : news.rider
    readonly property bool isShown: isLost || screen.hasHeadline

    width: words.width + 32
    height: Theme.isSmall ? 34 : 46
    radius: 8
    color: isLost || news.icon === "block" ? Theme.alert : news.isOwn ? Theme.good : Theme.accent
    opacity: isShown ? 1 : 0
    visible: opacity > 0
    transform: Translate { x: (1 - line.opacity) * -30 }
    Behavior on opacity { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }

    readonly property color ink: isLost || news.icon === "block" ? Theme.text : Theme.accentInk
    Row {
        id: words
        anchors.centerIn: parent
        height: parent.height
        spacing: 8

        Icon {
            anchors.verticalCenter: parent.verticalCenter
            visible: name
            name: line.isLost ? "wifi_off" : line.news.icon
            color: line.ink
            size: Theme.isSmall ? 20 : 26
        }
        RoadPointSign {
            anchors.verticalCenter: parent.verticalCenter
            visible: !line.isLost && line.news.sign >= 0
            icon: line.news.sign
        }
        GameText {
            id: what
            height: parent.height
            width: Math.min(implicitWidth, line.room - 80)
            text: line.text
            fits: true
            color: line.ink
            font { pixelSize: Theme.isSmall ? Theme.textLarge : 22; weight: Font.Black }
        }
        GameText {
            height: parent.height
            visible: text && !line.isLost && what.width + implicitWidth + 90 < line.room
            text: line.news.team
            color: line.ink
            font.weight: Font.DemiBold
        }
    }
}
