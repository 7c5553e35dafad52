import QtQuick
import Dossard

/// A picture of one colour, which can be chosen.
Picture {
    property string folder
    property int number
    property color color: Theme.text

    width: 20
    height: width
    path: number > 0 ? folder + number + "/" + color.toString().slice(-6) : ""
}
