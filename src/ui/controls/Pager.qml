import QtQuick
import Dossard

/// Steps through pages. The owner keeps `page`, from 0, and changes it when `turned` tells to.
Row {
    id: pager

    property int page: 0
    property int pages: 1
    signal turned(int page)

    visible: pages > 1

    IconButton {
        icon: LayoutMirroring.enabled ? "chevron_right" : "chevron_left"
        spoken: Words.of("txtBack")
        usable: pager.page > 0
        onClicked: pager.turned(pager.page - 1)
    }
    GameText {
        width: 72
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        text: (pager.page + 1) + " / " + pager.pages
        color: Theme.quiet
        font.weight: Font.DemiBold
    }
    IconButton {
        icon: LayoutMirroring.enabled ? "chevron_left" : "chevron_right"
        spoken: Words.of("txtNext")
        usable: pager.page < pager.pages - 1
        onClicked: pager.turned(pager.page + 1)
    }
}
