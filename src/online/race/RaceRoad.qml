import QtQuick
import Dossard

/// The race on its road, from the side. Groups have their names and gaps over them, the player's riders their
/// faces; sprints, summits and the finish come nearer.
Item {
    id: road

    required property var screen        // the RaceClient
    property real ceiling: 0              // where the groups' names stand
    property real floor: 0              // what lies over the road below and at both sides
    property real before: 0
    property real behind: 0
    readonly property real face: Theme.isSmall ? 34 : 46
    readonly property real length: screen.graph.length - 0.5    // the graph goes on behind the line

    WholeScreen {
        LayoutMirroring.enabled: false  // a stage runs from left to right in every language
        LayoutMirroring.childrenInherit: true

        Rectangle {                     // below the part of the road that moves
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: section.below
            color: section.ground
        }
        RaceSection {
            id: section

            // Bindings that call its functions follow the race by this.
            function live(place) { return beat >= 0 ? place : 0 }

            anchors.fill: parent
            client: road.screen
            before: road.before - parent.x          // it goes on beside a notch, where the page doesn't
            behind: road.behind + width - road.width + parent.x
            above: road.ceiling - parent.y + 30 + road.face
            below: road.floor + height - road.height + parent.y
            face: road.face
            bike: Theme.isSmall ? 28 : 36
            sharpness: Theme.pixels
            colors: [Theme.good, Theme.fair, Theme.weak, Theme.bad]
            ground: Theme.mix(Theme.groundBottom, Theme.good, 0.1)

            RoadPole {                  // the finish, behind the sign of a summit that it lies on
                scene: section
                km: road.length
                high: 2.8
                Rectangle {
                    anchors.centerIn: parent
                    width: 34
                    height: 24
                    radius: 5
                    color: Theme.text
                    Icon { anchors.centerIn: parent; name: "sports_score"; color: Theme.accentInk; size: 20 }
                }
            }
            Repeater {                  // sprints and summits
                model: road.screen.graph.markers
                RoadPole {
                    id: pole
                    required property var model
                    scene: section
                    km: model.place * road.screen.graph.length - 0.25
                    RoadPointSign { anchors.centerIn: parent; icon: pole.model.icon }
                }
            }
            Repeater {                  // how far it still is
                model: 9
                GameText {
                    required property int index
                    readonly property real range: section.live(section.kmAt(section.width) - section.kmAt(0))
                    readonly property int step: range < 9 ? 1 : range < 18 ? 2 : range < 45 ? 5 : range < 90 ? 10 : 25
                    readonly property real toGo: (Math.floor(section.live(road.length - section.kmAt(0)) / step) - index) * step
                    readonly property real middle: section.live(section.xOf(road.length - toGo))
                    readonly property bool isClear: x > section.before && x + width < section.width - section.behind
                    visible: toGo > 0 && toGo <= road.length && isClear && Math.abs(section.live(section.xOf(road.length - toGo + step)) - middle) > 50
                    x: middle - width / 2
                    y: section.live(section.roadAt(middle)) + section.bike * 0.8
                    text: Words.with("txtKilometres", toGo)
                    color: Qt.alpha(Theme.text, 0.75)
                    font { pixelSize: Theme.textSmall; weight: Font.DemiBold }
                }
            }
            Repeater {
                model: road.screen.groups
                RaceGroupFlag {
                    required property var model
                    scene: section
                    group: model
                    y: road.ceiling - section.parent.y
                    followed: road.screen.group.number
                    rightEdge: section.width - section.behind
                    onClicked: road.screen.ShowGroup(model.number)
                }
            }
            Repeater {
                model: road.screen.riders
                Rectangle {
                    id: frame
                    required property var model
                    readonly property real head: section.live(section.faceOf(model.code))
                    visible: head >= 0
                    x: head - section.bike * 0.5 - width / 2
                    y: section.live(section.roadAt(head - section.bike * 0.5)) - section.bunchHeight - height - 8
                    z: model.code === road.screen.rider.code ? 1 : 0
                    width: road.face
                    height: width
                    radius: width / 2
                    color: model.canAnswer ? Theme.weak : model.code === road.screen.rider.code ? Theme.accent : Theme.text
                    Portrait { anchors { fill: parent; margins: 2.5 } source: frame.model.portrait }
                    TapHandler { onTapped: road.screen.SelectRider(frame.model.code) }
                }
            }
        }
    }
}
