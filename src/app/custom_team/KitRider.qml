import QtQuick
import Dossard

/// A rider who comes towards us in a kit that is being designed. It follows every move of the finger.
Picture {
    property QtObject kit           // KitDesign
    property int look               // 0 to 3: other skins, other legs down

    width: 92
    height: width * 146 / 92
    asynchronous: false             // or it would blink between two colours
    path: "KitRider/" + [look, kit.mStyle, kit.maillot1, kit.maillot2, kit.cStyle, kit.culote1, kit.culote2].join("/")
}
