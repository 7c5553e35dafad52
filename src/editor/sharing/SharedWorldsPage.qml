import QtQuick
import Dossard

/// All worlds that players share, the best first.
Page {
    id: view

    required property EditorControl screen
    readonly property DBSystemControl sharing: screen.sharing
    readonly property sharedWorldRow world: sharing.world

    title: Words.of("txtSharedWorlds")
    onBack: screen.Back()
    centre: Pager {
        page: view.sharing.currentPage
        pages: view.sharing.pages
        onTurned: to => to > view.sharing.currentPage ? view.sharing.Next80() : view.sharing.Prev80()
    }

    Card {
        anchors { left: parent.left; right: detail.left; rightMargin: Theme.gap; top: parent.top; bottom: parent.bottom }
        padding: 4

        SortableList {
            id: list
            anchors.fill: parent
            chosen: view.sharing.chosen
            onPicked: index => view.sharing.SelectDataBaseFromList(index)
            rows: view.sharing.page
            columns: [
                ListColumn { title: Words.of("txtName"); least: 190 },
                ListColumn { title: Words.of("txtRating"); width: 96; least: 80; stays: true },
                ListColumn { title: Words.of("txtVotes"); width: 56; least: 0; isNumber: true },
                ListColumn { title: Words.of("txtDownloads"); width: 96; least: 0; isNumber: true },
                ListColumn { title: Words.of("txtDate"); width: 116; least: 0; isNumber: true },
                ListColumn { width: 4; least: 0 }
            ]
            delegate: ListRow {
                id: row
                required property sharedWorldRow modelData

                RiderName { surname: row.modelData.name; firstName: [row.modelData.riders && Words.of(row.modelData.riders), Words.with("txtMadeBy", row.modelData.creator)].filter(text => text).join(" · ") }
                Item { StarBar { anchors { left: parent.left; verticalCenter: parent.verticalCenter } size: 16; rating: row.modelData.stars } }
                NumberText { text: Words.number(row.modelData.votes); color: Theme.quiet; font.weight: Font.Normal }
                NumberText { text: Words.number(row.modelData.downloads) }
                NumberText { text: Words.date(row.modelData.date); fits: true; color: Theme.quiet; font.weight: Font.Normal }
                Item {}
            }
            empty: EmptyState {
                readonly property var states: [["cloud_download", "txtLoading"], ["public", "txtNoSharedWorlds"], ["cloud_off", "txtNoConnection"]]
                readonly property var state: states[view.sharing.listState]
                readonly property bool hasFailed: view.sharing.listState === DBSystemControl.NoAnswer
                icon: state[0]
                title: Words.of(state[1])
                action: hasFailed ? Words.of("txtRetry") : ""
                onActed: view.sharing.OpenDataBaseSelector()
            }
        }
    }
    Card {
        id: detail
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side

        CardStack {
            visible: view.world.id > 0
            spacing: Theme.isSmall ? 8 : 14

            Rectangle {
                anchors.left: parent.left
                visible: !Theme.isSmall
                width: 64
                height: 64
                radius: 32
                color: "#5aa2ff"
                Icon { anchors.centerIn: parent; name: "groups"; size: 40; color: Theme.accentInk }
            }
            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: view.world.name
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
            GameText {
                width: parent.width
                text: Words.with("txtMadeBy", view.world.creator)
                fits: true
                color: Theme.quiet
                font.pixelSize: Theme.textLarge
            }
            Row {
                anchors.left: parent.left
                spacing: 10
                StarBar { anchors.verticalCenter: parent.verticalCenter; size: 24; rating: view.world.stars }
                GameText {
                    anchors.verticalCenter: parent.verticalCenter
                    text: view.world.votes ? Words.number(view.world.stars, 1) : ""
                    font.pixelSize: Theme.textLarge
                    font.weight: Font.DemiBold
                }
            }
            GameText {
                width: parent.width
                wrapMode: Text.Wrap
                text: view.world.text
                font.pixelSize: Theme.textLarge
                lineHeight: 1.25
            }
            Fact { anchors.left: parent.left; icon: "groups"; text: visible ? Words.of(view.world.riders) : ""; visible: view.world.riders }
            Fact { anchors.left: parent.left; icon: "calendar_today"; text: Words.date(view.world.date) }
            actions: ActionButton {
                width: parent.width
                kind: ActionButton.Next
                icon: "download"
                text: Words.of("txtDownload")
                onClicked: view.sharing.DownloadDB(view.world.id)
            }
        }
    }

    above: Item {
        anchors.fill: parent

        LoadingPanel {
            panel: view.sharing.copying
            text: Words.with("txtDownloadingWorld", view.world.name)
            progress: view.sharing.progress > 0 && view.sharing.progress < 1 ? view.sharing.progress : -1
        }
        GameDialog {
            panel: view.sharing.created
            icon: "cloud_done"
            title: Words.with("txtWorldDownloaded", view.world.name)
            text: Words.of("txtWorldDownloadedText")
            accept: Words.of("txtGameWorlds")
            onAccepted: view.sharing.LoadScene1()
        }
    }
}
