import QtQuick
import Dossard

/// What a rider is like, in three groups: as a person, his health, and the weather. Neutral traits aren't told; a group
/// without any other says so. Arrows tell how much, their colour whether that helps him.
Column {
    id: list

    required property list<riderTrait> traits
    readonly property var groups: ["person", "healing", "wb_sunny"]

    spacing: Theme.gapSmall

    Repeater {
        model: list.groups

        Item {
            id: group
            required property int index
            required property string modelData
            readonly property var told: Array.from(list.traits).slice(3 * index, 3 * index + 3).filter(trait => trait.value !== 3)

            width: list.width
            height: words.height + 8

            Icon {
                id: sign
                anchors { left: parent.left; top: parent.top; topMargin: 3 }
                name: group.modelData
                size: 20
                color: group.told.length ? Theme.text : Theme.faint
            }
            Flow {
                id: words
                anchors { left: sign.right; leftMargin: 10; right: parent.right; top: parent.top; topMargin: 4 }
                spacing: 12

                GameText {
                    height: 18
                    visible: !group.told.length
                    text: list.traits.length ? Words.of("txtNothingSpecial") : "?"
                    color: Theme.faint
                }
                Repeater {
                    model: group.told

                    Row {
                        id: trait
                        required property riderTrait modelData
                        readonly property int step: modelData.value - 3

                        spacing: 2
                        GameText { height: 18; text: Words.of(trait.modelData.word) }
                        Repeater {
                            model: Math.abs(trait.step)
                            Icon {
                                anchors.verticalCenter: parent.verticalCenter
                                name: trait.step > 0 ? "arrow_drop_up" : "arrow_drop_down"
                                width: 14
                                size: 22
                                horizontalAlignment: Text.AlignHCenter
                                color: trait.modelData.effect > 0 ? Theme.good : Theme.dangerText
                            }
                        }
                    }
                }
            }
        }
    }
}
