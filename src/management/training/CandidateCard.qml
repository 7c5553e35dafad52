import QtQuick
import Dossard

/// Somebody who can be hired, and for how long.
Card {
    id: card

    required property HireStaffScreen screen
    required property var candidate     // a StaffMember

    caption: Words.of("txtLevel") + " " + candidate.level

    Icon {
        anchors { right: parent.right; top: parent.top; topMargin: Theme.isSmall ? -26 : -28 }
        name: ["timer", "build", "healing"][card.candidate.kind - 1]
        size: 22
        color: Theme.accent
    }
    CardStack {
        spacing: Theme.isSmall ? 6 : Theme.gap
        gap: Theme.isSmall ? Theme.gapSmall : Theme.gap

        Item {
            width: parent.width
            height: who.height

            CandidateHead {
                id: who
                anchors { left: Theme.isSmall ? parent.left : undefined; horizontalCenter: Theme.isSmall ? undefined : parent.horizontalCenter }
                candidate: card.candidate
                widest: card.width - 2 * card.padding
            }
        }
        GaugeRow {
            width: parent.width
            stacked: true
            text: Words.of("txtStaffSkill")
            value: card.candidate.skill
        }
        ValueRow {
            width: parent.width
            implicitHeight: 24
            text: Words.of("txtWageForTenDays")
            value: card.screen.wageForTenDays(card.candidate.wage)
        }

        actions: Repeater {
            model: card.screen.options(card.candidate.code)

            HireButton {
                width: parent.width
                video: card.screen.manager.video
                usable: option.tokens <= card.screen.manager.tokens && !wait
                onClicked: card.screen[option.operation](card.candidate.code)
            }
        }
    }
}
