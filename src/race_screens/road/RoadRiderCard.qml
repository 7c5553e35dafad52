import QtQuick
import Dossard

/// One of the player's riders: who, where, doing what, with what left. While somebody attacks who can be
/// followed, the order to do so is one press away.
Pressable {
    id: card

    required property ownRoadRider rider
    property bool isChosen: false
    property bool takesAnswer: false
    property bool takesSprint: false
    readonly property bool isCalled: takesAnswer || takesSprint
    property alias freshFrom: strength.freshFrom
    readonly property bool isPressed: down || call.down
    // Whom the player has told to pull tows his group until told otherwise. On a phone, too great an effort comes first.
    readonly property bool tellsHowLong: rider.isPulling && !(Theme.isSmall && rider.overEffort)
    signal answered()
    signal sprinted()

    height: Theme.isSmall ? 86 : 122
    radius: Theme.radius
    usable: !rider.isIn
    spoken: rider.name

    Glass {
        anchors.fill: parent
        z: -1
        border { width: card.isChosen ? 2 : 1; color: card.isChosen ? Theme.accent : card.hovered ? Theme.text : Qt.alpha(Theme.edge, 0.6) }
    }
    Column {
        anchors { fill: parent; margins: Theme.isSmall ? 6 : Theme.gapSmall }
        spacing: Theme.isSmall ? 4 : 6
        opacity: card.rider.arrival ? Theme.faded : 1

        Item {
            width: parent.width
            height: Theme.isSmall ? 18 : 36

            Portrait {
                id: face
                anchors.left: parent.left
                visible: !Theme.isSmall
                width: visible ? 36 : 0
                height: 36
                radius: Theme.radiusSmall
                source: card.rider.portrait
            }
            TightText {
                anchors { left: Theme.isSmall ? role.right : face.right; leftMargin: Theme.isSmall ? 4 : 7; right: parent.right }
                height: 18
                text: card.width < 100 ? card.rider.name.replace(/^\S+\. /, "") : card.rider.name     // the surname matters most
                font.pixelSize: Theme.isSmall ? 13 : Theme.textBody
                font.weight: Font.DemiBold
            }
            SymbolPicture {
                id: role
                anchors { left: Theme.isSmall ? parent.left : face.right; leftMargin: Theme.isSmall ? 0 : 7; bottom: parent.bottom; bottomMargin: 2 }
                width: 14
                folder: "UI/Roles/"
                number: card.rider.role
                color: Theme.quiet
            }
            GameText {
                anchors { left: role.right; leftMargin: 4; right: marks.left; bottom: parent.bottom }
                height: 18
                visible: !Theme.isSmall
                opacity: truncated ? 0 : 1      // the sign says it too
                text: card.rider.role ? Words.of("txtRaceRole" + card.rider.role) : ""
                fits: true
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
            JerseyMarks { id: marks; anchors { right: parent.right; bottom: parent.bottom } visible: !Theme.isSmall; jerseys: card.rider.jerseys; size: 18; room: 2 * size }
        }
        RiderStrength {
            id: strength
            width: parent.width
            condition: card.rider.condition
            explosiveness: card.rider.explosiveness
        }
        RoadRiderDeed {
            width: parent.width
            height: Theme.isSmall ? 20 : 22
            visible: !card.isCalled
            rider: card.rider
        }
        Item {
            width: parent.width
            height: 14
            visible: !card.isCalled && !card.rider.arrival
            GameText {
                id: effort
                anchors.left: parent.left
                visible: !(Theme.isSmall && card.tellsHowLong)
                width: visible ? implicitWidth : 0
                height: parent.height
                text: Words.percent(card.rider.effort)
                color: card.rider.overEffort ? Theme.dangerText : Theme.text
                font.pixelSize: Theme.textSmall
                font.weight: Font.DemiBold
            }
            TightText {
                anchors { left: effort.right; leftMargin: effort.width ? 6 : 0; right: parent.right }
                height: parent.height
                visible: card.tellsHowLong
                horizontalAlignment: Text.AlignRight
                text: Words.of("txtUntilStopped")
                font.pixelSize: Theme.textSmall
            }
            GameText {
                anchors.right: parent.right
                height: parent.height
                visible: !card.tellsHowLong
                text: card.width > 140 ? Words.with("txtKilometresPerHour", Words.number(card.rider.speed, 1)) : Words.number(card.rider.speed, 1)
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
        RiderCallButton {
            id: call
            width: parent.width
            height: Theme.isSmall ? 38 : 42
            visible: card.isCalled
            icon: card.takesSprint ? "bolt" : "redo"
            text: Words.of(card.takesSprint ? "txtSprint" : "txtAnswer")
            onClicked: card.takesSprint ? card.sprinted() : card.answered()     // at once: it isn't there for long
        }
    }
}
