import QtQuick
import Dossard

/// The logos of all sponsors, broad and square.
ScrollArea {
    Flow {
        width: parent.width
        padding: Theme.margin
        spacing: 10
        Repeater {
            model: 90
            SponsorLogo { required property int index; code: index; width: 92 }
        }
        Repeater {
            model: 8
            SponsorLogo { required property int index; code: 26 + index; width: 92; height: 92 }
        }
        Repeater {
            model: 30
            SponsorLogo { required property int index; code: 26 + index; width: 30; height: 30 }
        }
    }
}
