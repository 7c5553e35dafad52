import QtQuick
import Dossard

/// The stage that was ridden, and where the player's riders stand in the list beside it.
Card {
    id: card

    required property var screen        // the simulator, or the race that was ridden
    readonly property bool showsOwn: !screen.isCalculating && screen.ownRows.length > 0

    Item {
        id: head
        width: parent.width
        height: Theme.isSmall ? 42 : 54

        Flag { id: flag; anchors { left: parent.left; top: parent.top; topMargin: 3 } width: Theme.isSmall ? 24 : 32; country: card.screen.country }
        Column {
            anchors { left: flag.right; leftMargin: 10; right: parent.right }
            spacing: 3

            GameText {
                width: parent.width
                text: card.screen.name
                fits: true
                font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
                font.weight: Font.Bold
            }
            Row {
                spacing: 6
                StageTypeIcon { anchors.verticalCenter: parent.verticalCenter; width: 18; type: card.screen.type; color: Theme.quiet }
                GameText { text: Words.with("txtStageOf", card.screen.stage, card.screen.stages) + " · \u2068" + card.screen.length + "\u2069"; color: Theme.quiet }
            }
        }
    }
    Item {
        id: road
        anchors { left: parent.left; right: parent.right; top: head.bottom; topMargin: Theme.gapSmall }
        height: card.showsOwn ? (parent.height - head.height) * (Theme.isSmall ? 0.36 : 0.34) : close.y - y - Theme.gap

        Item {      // fills the place of the player's riders
            anchors.fill: parent
            visible: !card.showsOwn

            StageLandscape { anchors.fill: parent; type: card.screen.type }
            Rectangle {
                anchors.fill: parent
                gradient: Gradient {
                    GradientStop { position: 0.3; color: "transparent" }
                    GradientStop { position: 1; color: Theme.groundBottom }
                }
            }
            RoundedCorners { ground: Theme.card }
        }
        Confetti {
            anchors { fill: parent; bottomMargin: 22 }
            visible: card.showsOwn && card.screen.ownRows[0].place === 1
            clip: true
            pieces: 60
            opacity: 0.7
        }
        StageProfile {
            anchors { fill: parent; margins: card.showsOwn ? 0 : 10 }
            levelColor: card.showsOwn ? Theme.line : Qt.alpha(Theme.text, 0.12)
            graph: card.screen.graph
            start: card.screen.start
            finish: card.screen.finish
        }
    }
    Item {
        readonly property int gap: Theme.isSmall ? Theme.gapSmall : Theme.gap
        anchors { left: parent.left; right: parent.right; top: road.bottom; topMargin: gap; bottom: close.top; bottomMargin: gap }
        visible: card.showsOwn

        ScrollArea {
            id: own
            anchors.fill: parent
            spacing: 0

            BestResult { width: parent.width; result: card.screen.ownRows[0] }
            RankedPlaces { height: 26; places: card.screen.rankedPlaces }
            Repeater {
                model: card.screen.ownRows.slice(1)
                OwnResult {
                    required property var modelData
                    width: parent.width
                    result: modelData
                }
            }
        }
        ScrollFade { view: own }
    }
    Row {
        id: close
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: Theme.gapSmall

        ActionButton {
            id: home
            width: height
            visible: next.usable && !card.screen.hasFailed && card.screen.nextStep !== "txtContinue"
            icon: "home"
            spoken: Words.of("txtHome")
            onClicked: card.screen.Leave()
        }
        ActionButton {
            id: next
            width: parent.width - (home.visible ? home.width + parent.spacing : 0)
            kind: ActionButton.Next
            text: Words.of(card.screen.hasFailed ? "txtRetry" : card.screen.nextStep || "txtContinue")
            usable: !card.screen.isCalculating && !card.screen.isLocked
            onClicked: card.screen.hasFailed ? card.screen.Leave() : card.screen.LeaveToNext()
        }
    }
}
