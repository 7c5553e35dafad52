import QtQuick
import Dossard

/// The picture of a camp's place over its name and what riders learn there.
Item {
    id: camp

    required property campPlace place

    Item {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: name.top; bottomMargin: Theme.isSmall ? 6 : 12 }
        clip: true

        Picture { anchors.fill: parent; path: camp.place.code ? "UI/Stages/camp-" + camp.place.code : ""; fillMode: Image.PreserveAspectCrop }
        RoundedCorners { ground: Theme.card }
        Rectangle {
            anchors { right: parent.right; top: parent.top; margins: 8 }
            width: price.width + 20
            height: 28
            radius: 14
            color: Theme.shade
            Fact { id: price; anchors.centerIn: parent; icon: "payments"; text: Words.with("txtPersonDay", Words.number(camp.place.price)); color: Theme.text }
        }
    }
    Row {
        id: name
        anchors { left: parent.left; bottom: about.top; bottomMargin: 2 }
        spacing: 8

        StageTypeIcon { anchors.verticalCenter: parent.verticalCenter; type: camp.place.type; color: Theme.accent }
        GameText {
            text: camp.place.name
            font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
            font.weight: Font.Bold
        }
    }
    GameText {
        id: about
        anchors { left: parent.left; right: parent.right; bottom: skills.top; bottomMargin: Theme.isSmall ? 2 : 8 }
        text: Words.of(camp.place.word)
        fits: true
        color: Theme.quiet
    }
    Column {
        id: skills
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: Theme.isSmall ? 0 : 4

        Repeater {
            model: camp.place.skills
            Fact { required property string modelData; anchors.left: parent.left; icon: "trending_up"; iconColor: Theme.good; text: Words.of(modelData) }
        }
    }
}
