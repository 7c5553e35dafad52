import QtQuick
import Dossard

/// The road with its riders, in 3D.
Rectangle {
    property RacePicture picture: null

    color: Theme.groundTop
}
