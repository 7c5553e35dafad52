import QtQuick
import Dossard

/// The club's home: the one thing to do next, where the club stands, and the ways to all of its rooms.
ManagerPage {
    canGoBack: false
}
