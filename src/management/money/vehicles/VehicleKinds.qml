import QtQuick
import Dossard

/// The kinds of vehicles, in the order in which a line lists their numbers: each one's drawing and name.
QtObject {
    readonly property var all: [["car", "txtCar"], ["van", "txtVan"], ["motorhome", "txtMotorhome"],
                                ["bus", "txtBus"], ["truck", "txtTruck"], ["bigTruck", "txtBigTruck"]]

    /// Those that a line has.
    function of(vehicles) { return all.map((kind, index) => index).filter(index => vehicles[index] > 0) }
    function counted(kind, count) { return count + " × " + Words.of(all[kind][1]) }
}
