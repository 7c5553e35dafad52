import QtQuick
import Dossard

/// A picture of one colour, which can be chosen.
Picture {
    property string folder
    property int number
    property int first: 1               // below it there is no picture
    property color color: Theme.text

    width: 20
    height: width
    asynchronous: false                 // or it would vanish for a moment when it is chosen
    path: number >= first ? folder + number + "/" + color.toString().slice(-6) : ""
}
