import QtQuick
import Dossard

/// A screen while the game works for long.
GallerySearchPage {
    above: LoadingPanel {
        isOpen: true
        text: Words.of("txtSaving")
        progress: 0.62
    }
}
