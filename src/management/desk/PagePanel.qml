import QtQuick
import Dossard

/// A `Page` that opens over another one and hides it.
PanelView {
    id: panel

    default property Component page

    dismissible: false

    Item {
        WholeScreen {
            Rectangle {
                anchors.fill: parent
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.groundTop }
                    GradientStop { position: 1; color: Theme.groundBottom }
                }
            }
            ClubStripes { anchors.fill: parent }
        }
        Loader {
            anchors.fill: parent
            focus: true
            sourceComponent: panel.page
        }
    }
}
