import QtQuick
import Dossard

/// For grounds and shades: fills the screen to its edges, also beside a notch, where pages don't go. Its parent
/// is as large as a page.
Item {
    x: Theme.screen.x
    y: Theme.screen.y
    width: Theme.screen.width
    height: Theme.screen.height
}
