import QtQuick
import Dossard

/// The road of a race, for what stands on it and moves with it.
RaceSection {
    /// Bindings that call functions of it follow the race by this.
    function live(place) { return beat >= 0 ? place : 0 }
}
