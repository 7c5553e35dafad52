import QtQuick
import Dossard

/// The frame of a page in the management scene. The bar shows the club's tokens and money everywhere.
Page {
    id: page

    required property var screen        // the page's controller, a ManagerScreen
    readonly property var manager: screen.manager

    tokens: manager.tokens
    money: manager.money
    onBack: manager.Back()
}
