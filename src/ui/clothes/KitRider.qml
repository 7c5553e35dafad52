import QtQuick
import Dossard

/// A rider who comes towards us in a kit that is being designed. It follows every move of the finger.
Picture {
    property KitDesign kit
    property int place              // in the bunch; every second rider has the other foot down
    property int rank: place        // among the riders who wear the kit

    width: 92
    height: width * 146 / 92
    asynchronous: false             // or it would blink between two colours
    path: rank < kit.riders.length ? "KitRider/" + [place, kit.riders[rank], kit.mStyle, kit.maillot1, kit.maillot2, kit.cStyle, kit.culote1, kit.culote2].join("/") : ""
}
