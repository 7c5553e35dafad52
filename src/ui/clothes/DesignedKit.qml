import QtQuick
import Dossard

/// A kit that is being designed, or one piece of it. It follows every move of the finger.
Picture {
    property KitDesign kit
    property int jersey: kit.mStyle     // its pattern, or -1 to leave it out
    property int shorts: -1             // likewise

    width: 48
    height: width * (shorts < 0 ? 0.92 : 1.38)
    asynchronous: false                 // or it would blink between two colours
    path: "DesignedKit/" + [jersey, kit.maillot1, kit.maillot2]
          .concat(shorts < 0 ? [] : [shorts, kit.culote1, kit.culote2]).join("/")
}
