import QtQuick
import Dossard

/// The first three of an online race, in their kits, with flowers and the cup.
Item {
    id: view

    required property PodiumScene screen
    readonly property real stepWidth: height * (Theme.isSmall ? 0.46 : 0.4)
    readonly property var cloth: [].concat(...[0, 1, 2].map(place => screen.steps[place].name ? [screen.steps[place].color1, screen.steps[place].color2] : []))

    focus: true
    Keys.onEscapePressed: screen.Back()

    WholeScreen {
        Rectangle { anchors.fill: parent; color: Theme.groundBottom }
        StageLandscape { anchors.fill: parent; type: view.screen.race.type; fillMode: Image.PreserveAspectCrop }
        Repeater {                      // light from behind the winner
            model: 14
            Rectangle {
                required property int index
                x: parent.width / 2 - width / 2
                y: parent.height * 0.5 - height
                width: parent.height * 0.1
                height: parent.height * 1.1
                transformOrigin: Item.Bottom
                rotation: -90 + index * 180 / 13
                opacity: 0.13
                antialiasing: true
                gradient: Gradient {
                    GradientStop { position: 0; color: "transparent" }
                    GradientStop { position: 1; color: Theme.accentLight }
                }
            }
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: parent.height * 0.45
            gradient: Gradient {
                GradientStop { position: 0; color: "transparent" }
                GradientStop { position: 0.7; color: Theme.groundBottom }
            }
        }
        Repeater {                      // bunting in the colours of the three
            model: view.cloth.length ? Math.ceil(parent.width / 46) : 0
            Rectangle {
                required property int index
                readonly property real part: index * 46 / parent.width
                x: index * 46
                y: 34 * Math.sin(Math.PI * ((part * 3) % 1)) - 6
                width: 26
                height: 26
                rotation: 45
                antialiasing: true
                color: view.cloth[index % view.cloth.length]
            }
        }
        Rectangle {
            width: parent.width * 0.36
            height: parent.height
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Theme.groundBottom, 0.7) }
                GradientStop { position: 1; color: "transparent" }
            }
        }
    }
    Confetti { anchors.fill: parent; pieces: Theme.isSmall ? 120 : 190; clearOf: [title] }

    component Step: Column {
        id: step

        property int place
        property real high              // in parts of the page
        property var avatar             // a Test_Avatar
        readonly property podiumStep rider: view.screen.steps[place - 1]
        readonly property bool isFirst: place === 1

        anchors.bottom: parent.bottom
        spacing: -view.height * 0.026   // they stand on it, not behind it

        Image {
            z: 1
            anchors.horizontalCenter: parent.horizontalCenter
            height: view.height * (step.isFirst ? 0.64 : 0.6)
            width: height * 96 / 172
            sourceSize: Qt.size(width * Theme.points, height * Theme.points)
            source: step.rider.name ? step.avatar.picture : ""
            asynchronous: true
        }
        Rectangle {
            width: view.stepWidth
            height: view.height * step.high + (Theme.isSmall ? 44 : 64)
            gradient: Gradient {
                GradientStop { position: 0; color: step.isFirst ? Theme.accentLight : Theme.chosen }
                GradientStop { position: 1; color: step.isFirst ? Theme.accentDeep : Theme.card }
            }
            Rectangle { width: parent.width; height: 4; color: Qt.alpha(Theme.text, 0.5) }
            Column {
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8; topMargin: Theme.isSmall ? 8 : 18 }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: step.rider.name
                    fits: true
                    color: step.isFirst ? Theme.accentInk : Theme.text
                    font { pixelSize: Theme.isSmall ? Theme.textLarge : 22; weight: Font.Black }
                }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: step.rider.team
                    fits: true
                    color: step.isFirst ? Theme.accentInk : Theme.quiet
                    font { pixelSize: Theme.isSmall ? Theme.textSmall : 15; weight: Font.DemiBold }
                }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: step.place
                    color: step.isFirst ? Theme.accentInk : Theme.text
                    font { pixelSize: view.height * (step.isFirst ? 0.12 : 0.07); weight: Font.Black }
                }
            }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        LayoutMirroring.enabled: false  // the second stands at the winner's right hand, wherever one reads from
        Step { place: 2; high: 0.13; avatar: view.screen.um2 }
        Step { place: 1; high: 0.2; avatar: view.screen.um1 }
        Step { place: 3; high: 0.1; avatar: view.screen.um3 }
    }
    Column {
        id: title
        // Beside the second's flowers on a phone; on a tablet above them, up to the winner's cup
        readonly property real figure: view.height * 0.6 * 96 / 172
        readonly property real besideHim: (parent.width - 2 * view.stepWidth - figure) / 2
        anchors { left: parent.left; top: parent.top; margins: Theme.margin; topMargin: Theme.isSmall ? 34 : 56 }
        width: (Theme.isSmall ? besideHim : Math.max(besideHim, (parent.width - 1.1 * figure) / 2)) - 2 * Theme.margin

        Row {
            width: parent.width
            spacing: 12
            Flag { id: flag; width: Theme.isSmall ? 34 : 52; country: view.screen.race.country }
            GameText {
                width: parent.width - flag.width - 12
                height: flag.height
                visible: !Theme.isSmall
                text: view.screen.race.name
                fits: true
                font { pixelSize: 30; weight: Font.Black }
            }
        }
        GameText { width: parent.width; topPadding: 6; visible: Theme.isSmall; text: view.screen.race.name; wrapMode: Text.Wrap; font { pixelSize: Theme.textTitle; weight: Font.Black } }
        GameText { width: parent.width; topPadding: Theme.isSmall ? 0 : 6; text: (view.screen.race.isOneDay ? "" : Words.with("txtStageNumber", view.screen.race.stage) + " · ") + view.screen.race.finish; fits: true; font.pixelSize: Theme.textLarge }
    }
    ActionButton {
        readonly property bool hasRoom: (view.width - 3 * view.stepWidth) / 2 > width + Theme.margin     // beside the third
        anchors { right: parent.right; rightMargin: Theme.margin }
        y: hasRoom ? parent.height - height - Theme.margin : Theme.margin
        kind: ActionButton.Next
        text: Words.of("txtToLobby")
        onClicked: view.screen.Back()
    }
    LoadingCover { canvas: view.screen.loadingCanvas }
}
