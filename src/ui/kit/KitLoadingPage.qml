import QtQuick
import Dossard

/// A screen while the game works for long.
KitSearchPage {
    above: LoadingPanel {
        isOpen: true
        text: Words.of("txtSaving")
        progress: 0.62
    }
}
