import QtQuick
import Dossard

/// Before a season without bikes: one of three makers has to be hired. The one that the player pressed shows its
/// button.
PanelView {
    id: view

    required property BikeMakersScreen screen

    panel: screen.hireBikeTween
    dismissible: false

    Item {
        WholeScreen {
            Rectangle { anchors.fill: parent; color: Theme.groundBottom; opacity: 0.9 }
        }
        Column {
            anchors.centerIn: parent
            width: Math.min(1000, parent.width - 2 * Theme.margin)
            spacing: Theme.isSmall ? 8 : 20

            GameText {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                text: Words.of("txtWhoBuildsBikes")
                font.pixelSize: Theme.isSmall ? Theme.textHuge : 30
                font.weight: Font.Bold
            }
            Fact {
                anchors.horizontalCenter: parent.horizontalCenter
                icon: "payments"
                text: Words.with("txtMoneyPerDay", view.screen.cost)
                isStrong: !Theme.isSmall
            }
            Row {
                id: row
                width: parent.width
                spacing: Theme.gap

                Repeater {
                    model: view.screen.bikeProviders

                    Pressable {
                        id: maker
                        required property int index
                        required property bikeMaker modelData
                        readonly property bool isChosen: index === view.screen.chosen

                        width: (row.width - 2 * row.spacing) / 3
                        height: Theme.isSmall ? 264 : 400
                        radius: Theme.radius
                        spoken: modelData.name
                        onClicked: view.screen.SwitchProviderToHire(index)

                        Card {
                            anchors.fill: parent
                            border { width: maker.isChosen ? 2 : 1; color: maker.isChosen ? Theme.text : maker.hovered ? Theme.edge : Theme.line }

                            Picture {
                                id: logo
                                width: parent.width
                                height: Theme.isSmall ? 64 : 120
                                path: "UI/Sponsors/M/pb_" + maker.modelData.code
                            }
                            Fact {
                                id: strength
                                anchors { horizontalCenter: parent.horizontalCenter; top: logo.bottom; topMargin: Theme.isSmall ? 8 : 12 }
                                icon: "thumb_up"
                                widest: parent.width
                                text: Words.with("txtBetterFor", Words.of(["txtLlano", "txtListMountain", "txtContra"][maker.index])) + " \u2066+2\u2069"
                                color: maker.isChosen ? Theme.accent : Theme.text
                                isStrong: !Theme.isSmall
                            }
                            ClubBike {
                                anchors { left: parent.left; right: parent.right; top: strength.bottom; bottom: hire.top; margins: Theme.isSmall ? 6 : 12 }
                                opacity: maker.isChosen || view.screen.chosen < 0 ? 1 : 0.55
                                bike: maker.index + 1
                            }
                            ActionButton {
                                id: hire
                                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                                visible: maker.isChosen
                                kind: ActionButton.Next
                                costs: true
                                text: Words.of("txtSign")
                                onClicked: view.screen.HireProvider(maker.modelData.code)
                            }
                        }
                    }
                }
            }
        }
    }
}
