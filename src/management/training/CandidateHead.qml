import QtQuick
import Dossard

/// Face, country and name: the face above on a desktop, beside them on a phone.
Grid {
    id: head

    required property var candidate     // a StaffMember
    property real widest                // room for it all

    columns: Theme.isSmall ? 2 : 1
    spacing: Theme.isSmall ? 12 : Theme.gap
    horizontalItemAlignment: Theme.isSmall ? Grid.AlignLeft : Grid.AlignHCenter
    verticalItemAlignment: Grid.AlignVCenter

    Portrait {
        id: face
        width: Theme.isSmall ? 48 : 216
        height: width
        radius: Theme.isSmall ? Theme.radiusSmall : width / 2
        source: head.candidate.portrait
    }
    Row {
        spacing: 10

        Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: 28; country: head.candidate.country }
        GameText {
            width: Math.min(implicitWidth, head.widest - flag.width - 10 - (Theme.isSmall ? face.width + head.spacing : 0))
            text: head.candidate.firstName + (Theme.isSmall ? "\n" : " ") + head.candidate.surname
            fits: true
            font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
            font.weight: Font.Bold
        }
    }
}
