import QtQuick
import Dossard

/// Asks which ability of a bike is to be improved, and how that is paid. The chosen one shows what it will be.
TokenOrVideoDialog {
    id: dialog

    required property BikesScreen screen
    readonly property bikeState bike: screen.bikes[screen.improvingBike - 1]

    panel: screen.bikeImproveTween
    manager: screen.manager
    accept: Words.of("txtImprove")
    isReady: screen.improvingAbilitie > 0 && !screen.isTooLate
    missing: Words.of(screen.isTooLate ? "txtSeasonEndsBefore" : "txtChooseAbility")
    onPaid: screen.ImproveBikeToken()
    onWatched: screen.ImproveBikeAd()
    details: Column {
        spacing: 4

        ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtGrade"); value: dialog.bike.grade + "/" + dialog.screen.highestGrade }
        GradeSteps { width: parent.width; grade: dialog.bike.grade; highest: dialog.screen.highestGrade }
        GameText { width: parent.width; text: Words.of("txtGradesEachSeason"); wrapMode: Text.Wrap; color: Theme.quiet }
        ValueRow { width: parent.width; implicitHeight: 28; text: Words.of("txtCost"); value: Words.with("txtMoneyPerDay", "+" + dialog.screen.stepCost) }
        Repeater {
            model: dialog.bike.abilities

            Pressable {
                id: row
                required property int index
                required property string modelData
                readonly property bool isChosen: index + 1 === dialog.screen.improvingAbilitie

                width: parent.width
                height: Theme.rowHeight
                spoken: Words.of(modelData)
                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: isChosen
                onClicked: dialog.screen.SwitchImprovingAbilitie(index)

                Rectangle {
                    anchors.fill: parent
                    radius: row.radius
                    color: row.isChosen || row.hovered ? Theme.raised : "transparent"
                    border { width: row.isChosen ? 2 : 1; color: row.isChosen ? Theme.text : Theme.line }
                }
                Icon {
                    id: mark
                    anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                    name: row.isChosen ? "radio_button_checked" : "radio_button_unchecked"
                    size: 22
                    color: row.isChosen ? Theme.text : Theme.faint
                }
                GameText {
                    anchors { left: mark.right; leftMargin: 12; right: percent.left }
                    height: parent.height
                    text: row.spoken
                    fits: true
                    font.pixelSize: Theme.textLarge
                    font.weight: row.isChosen ? Font.DemiBold : Font.Normal
                }
                NumberText {
                    id: percent
                    anchors { right: parent.right; rightMargin: 14 }
                    height: parent.height
                    text: Words.percentChange(dialog.bike.percents[row.index] + (row.isChosen ? dialog.screen.improvement : 0))
                    color: row.isChosen ? Theme.good : Theme.text
                    font.pixelSize: Theme.textLarge
                }
            }
        }
    }
}
