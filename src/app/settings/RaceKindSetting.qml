import QtQuick
import Dossard

/// In the settings: how road races are ridden. Leads to the choice.
Pressable {
    id: setting

    required property Ajustes settings
    readonly property var kind: kinds.all[settings.roadRace]
    readonly property real inner: texts.height

    width: parent?.width ?? 0
    height: Math.max(texts.height, Theme.touch)
    spoken: title.text

    RaceKinds { id: kinds }
    Icon { id: mark; anchors { left: parent.left; top: parent.top; topMargin: 2 } name: "directions_bike"; color: Theme.accent }
    Column {
        id: texts
        anchors { left: mark.right; leftMargin: 14; right: more.left; rightMargin: Theme.gap }
        spacing: 3
        GameText { id: title; width: parent.width; text: Words.with("txtRoadRaces", setting.kind.title); fits: true; font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold }
        GameText { width: parent.width; wrapMode: Text.Wrap; text: setting.kind.text; color: Theme.quiet; lineHeight: 1.1 }
    }
    Icon { id: more; anchors { right: parent.right; rightMargin: 4; top: parent.top; topMargin: 10 } name: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"; color: setting.hovered ? Theme.text : Theme.quiet }
}
