import QtQuick
import Dossard

/// Whom the player looks for: in a column beside the riders, or on a page of its own that leads to them.
Card {
    id: filters

    required property TransferMarketScreen screen
    readonly property real half: (width - 2 * padding - 2 * Theme.gap) / 2

    caption: Words.of("txtFilter")
    link: Words.of("txtReset")
    onFollowed: screen.OpenMarketPlaceSearch(true)

    Loader {
        anchors.fill: parent
        sourceComponent: Theme.isSmall ? page : column
    }

    component Age: RangeFilter { text: Words.of("txtAge"); low: filters.screen.minAge; high: filters.screen.maxAge }
    component Average: RangeFilter { text: Words.of("txtAverage"); low: filters.screen.minAverage; high: filters.screen.maxAverage }
    component Country: FilterGroup {
        text: Words.of("txtCountry")
        CountryButton {
            width: parent.width
            country: filters.screen.country
            none: Words.of("txtWorld")
            onClicked: filters.screen.OpenCountryList()
        }
    }
    component Speciality: SpecialityFilter {
        speciality: filters.screen.speciality
        onPicked: speciality => filters.screen.SwitchSpec(speciality)
    }
    component Found: ValueRow { text: Words.of("txtRidersFound"); value: filters.screen.found }

    Component {
        id: column
        CardStack {
            spacing: 12
            gap: 4
            Speciality { width: parent.width }
            Age { width: parent.width }
            Average { width: parent.width }
            ContractFilter { width: parent.width; screen: filters.screen }
            Country { width: parent.width }
            actions: Found { width: parent.width }
        }
    }
    Component {
        id: page
        Item {
            Speciality {
                anchors { left: parent.left; top: parent.top }
                width: filters.half
                tileHeight: (contract.y - Theme.gap - 32) / 2
            }
            ContractFilter {
                id: contract
                anchors { left: parent.left; bottom: parent.bottom }
                width: filters.half
                columns: 3
                screen: filters.screen
            }
            Column {
                anchors { right: parent.right; top: parent.top }
                width: filters.half
                spacing: Theme.gap
                Age { width: parent.width }
                Average { width: parent.width }
                Country { width: parent.width }
            }
            Column {
                anchors { right: parent.right; bottom: parent.bottom }
                width: filters.half
                Found { width: parent.width }
                ActionButton {
                    width: parent.width
                    kind: ActionButton.Next
                    icon: "search"
                    text: Words.of("txtSearch")
                    onClicked: filters.screen.OpenSearch()
                }
            }
        }
    }
}
