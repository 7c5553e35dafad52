import QtQuick
import Dossard

/// Whether the window that it is in can show 3D.
Item {
    readonly property bool isThere: GraphicsInfo.api !== GraphicsInfo.Unknown && GraphicsInfo.api !== GraphicsInfo.Software
                                    && Qt.platform.pluginName !== "offscreen"
}
