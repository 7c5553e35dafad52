import QtQuick

/// A picture that goes while it is still on its way.
Item {
    id: page

    Component {
        id: passing
        Image { source: "image://assets/UI/Stages/stage-llano"; sourceSize { width: 1900; height: 1000 } asynchronous: true }
    }
    Image {
        source: "image://assets/UI/Stages/stage-crono"
        sourceSize { width: 100; height: 50 }
        asynchronous: true
        onStatusChanged: if (status === Image.Ready) passing.createObject(page).destroy()
    }
}
