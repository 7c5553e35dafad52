import QtQuick
import Dossard

/// Where the video for a reward plays; over everything else.
Item {
    id: view

    required property RewardedVideo video

    anchors.fill: parent

    PanelView {
        panel: view.video.panel
        dismissible: false

        Item {
            SoftShadow { anchors.fill: card }
            Card {
                id: card
                anchors.centerIn: parent
                width: Math.min(480, parent.width - 2 * Theme.margin)
                height: column.height + 2 * padding
                padding: 24

                Column {
                    id: column
                    anchors { left: parent.left; right: parent.right }
                    spacing: Theme.gap

                    SponsorLogo {       // another one each second
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 240
                        asynchronous: false     // or nothing would be seen in between
                        code: view.video.sponsor
                    }
                    GameText {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.Wrap
                        text: Words.of("txtVideoHere")
                        font.pixelSize: Theme.textTitle
                        font.weight: Font.Bold
                    }
                    BusyBar {
                        width: parent.width
                        progress: 1 - view.video.secondsLeft / view.video.length
                    }
                    ActionButton {
                        anchors.right: parent.right
                        text: Words.of("txtSkip")
                        onClicked: view.video.skip()
                    }
                }
            }
        }
    }
    Notice {
        panel: view.video.excuse
        icon: "videocam_off"
        text: Words.of("txtNoVideo")
    }
}
