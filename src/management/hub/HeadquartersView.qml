import QtQuick
import Dossard

/// Headquarters: what waits for a decision, and the ways to all rooms.
ManagerPage {
    id: page

    canGoBack: false
    centre: SeasonDay { manager: page.manager }
}
