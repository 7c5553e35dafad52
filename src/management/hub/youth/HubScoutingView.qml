import QtQuick
import Dossard

/// Sends the scout to a country for ten days, to look for young riders; and those whom he has found.
ManagerPage {
    id: page

    required property Scout screen
    readonly property staffPerson scout: screen.scout

    manager: screen.manager
    title: Words.of("txtScouting")
    above: CountryPicker {
        panel: page.screen.showCountry
        countries: page.screen.countries
        onTaken: page.screen.SelectCountry()
    }

    Card {
        id: mission
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: finds.left; rightMargin: Theme.gap }

        Item {
            id: who
            width: parent.width
            visible: page.screen.hasScout
            height: Theme.isSmall ? 42 : 72

            Portrait { id: face; anchors.left: parent.left; width: parent.height; height: width; radius: Theme.radius; source: page.scout.portrait }
            GameText {
                anchors { left: face.right; leftMargin: 14; right: skill.left; top: parent.top; topMargin: Theme.isSmall ? 0 : 10 }
                text: page.scout.firstName
                color: Theme.quiet
            }
            GameText {
                anchors { left: face.right; leftMargin: 14; right: skill.left; bottom: parent.bottom; bottomMargin: Theme.isSmall ? 0 : 10 }
                text: page.scout.surname
                font.pixelSize: Theme.textTitle
                font.weight: Font.Bold
            }
            StaffSpeciality {
                id: skill
                anchors { right: rating.left; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
                width: Theme.isSmall ? 130 : 180
                person: page.scout
            }
            ValueBadge { id: rating; anchors { right: parent.right; verticalCenter: parent.verticalCenter } value: page.scout.skill }
        }
        Rectangle { id: rule; anchors { top: who.bottom; topMargin: Theme.isSmall ? 0 : Theme.gap } visible: who.visible; width: parent.width; height: Theme.isSmall ? 0 : 1; color: Theme.line }
        Loader {
            anchors { left: parent.left; right: parent.right; top: rule.bottom; topMargin: Theme.isSmall ? 8 : Theme.gap; bottom: parent.bottom }
            sourceComponent: !page.screen.hasScout ? null : page.screen.isAway ? journey : choices
        }
        EmptyState {
            anchors.centerIn: parent
            visible: !page.screen.hasScout
            icon: "travel_explore"
            title: Words.of("txtNoScout")
            text: Words.of("txtNoScoutText")
            action: Words.of("txtHireScout")
            onActed: page.manager.screenWith("OpenStaff").OpenStaff()
        }
    }

    Component {
        id: choices
        CardStack {
            spacing: Theme.isSmall ? 8 : 20

            SpecialityFilter {
                width: parent.width
                tileHeight: Theme.isSmall ? 58 : 84
                speciality: page.screen.speciality
                onPicked: speciality => page.screen.SwitchSpec(speciality)
            }
            Row {
                width: parent.width
                spacing: Theme.gap

                FilterGroup {
                    width: (parent.width - parent.spacing) / 2
                    text: Words.of("txtAge")
                    Row {
                        width: parent.width
                        spacing: 6
                        Repeater {
                            model: [[Scout.Under18, "txtSub18"], [Scout.Under23, "txtSub23"]]
                            LockedChoice {
                                required property var modelData
                                width: (parent.width - 6) / 2
                                height: 48
                                text: Words.of(modelData[1])
                                isChosen: page.screen.category === modelData[0]
                                onClicked: page.screen.CategoryChange(modelData[0])
                            }
                        }
                    }
                }
                FilterGroup {
                    width: (parent.width - parent.spacing) / 2
                    text: Words.of("txtCountry")
                    value: page.screen.country ? Words.of("txtAnyRegion") : ""
                    CountryButton { width: parent.width; country: page.screen.country; onClicked: page.screen.OpenCountryList() }
                }
            }
            actions: ActionButton {
                width: parent.width
                kind: ActionButton.Next
                icon: "flight_takeoff"
                text: Words.of("txtSendScout")
                usable: !page.screen.lock
                reason: page.screen.lock ? Words.of(page.screen.lock) : ""
                onClicked: page.screen.EmpezarBusqueda()
            }
        }
    }
    Component {
        id: journey
        Item {
            Column {
                anchors.centerIn: parent
                width: Math.min(parent.width, 420)
                spacing: Theme.isSmall ? 12 : 22

                Flag { anchors.horizontalCenter: parent.horizontalCenter; width: Theme.isSmall ? 72 : 128; country: page.screen.country }
                GameText {
                    width: parent.width
                    horizontalAlignment: Text.AlignHCenter
                    text: Words.country(page.screen.country)
                    font.pixelSize: Theme.textHuge
                    font.weight: Font.Bold
                }
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 24
                    Fact { icon: "child_care"; text: Words.of(page.screen.category === Scout.Under23 ? "txtSub23" : "txtSub18"); isStrong: true }
                    Row {
                        spacing: 8
                        Icon { anchors.verticalCenter: parent.verticalCenter; visible: !sign.speciality; name: "groups"; size: 20; color: Theme.quiet }
                        SpecialityIcon { id: sign; anchors.verticalCenter: parent.verticalCenter; visible: speciality; speciality: page.screen.speciality }
                        GameText { text: sign.title || Words.of("txtRandom"); font.pixelSize: Theme.textLarge; font.weight: Font.DemiBold; color: Theme.quiet }
                    }
                }
                GaugeRow {
                    width: parent.width
                    stacked: true
                    text: Words.of("txtScoutReport")
                    number: Words.with("txtDaysLeft", page.screen.daysLeft)
                    value: 10 * (10 - page.screen.daysLeft)
                    color: Theme.accent
                }
            }
        }
    }

    Card {
        id: finds
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.isSmall ? 340 : 480
        caption: Words.of("txtFound")
        note: page.screen.finds.length || ""

        CardStack {
            spacing: 0
            Repeater {
                model: page.screen.finds

                Item {
                    id: row
                    required property riderRow modelData
                    width: parent.width
                    height: 66

                    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line; opacity: 0.6 }
                    Portrait { id: portrait; anchors { left: parent.left; verticalCenter: parent.verticalCenter } source: row.modelData.portrait }
                    Flag { id: flag; anchors { left: portrait.right; leftMargin: 12; verticalCenter: parent.verticalCenter } width: Theme.isSmall ? 0 : 24; country: row.modelData.country }
                    RiderName {
                        anchors { left: flag.right; leftMargin: Theme.isSmall ? 0 : 12; right: speciality.left; rightMargin: 8 }
                        height: parent.height
                        surname: row.modelData.surname
                        firstName: [row.modelData.age, row.modelData.salary].concat(Theme.isSmall ? [] : row.modelData.firstName).join(" · ")
                    }
                    SpecialityIcon { id: speciality; anchors { right: level.left; rightMargin: 8; verticalCenter: parent.verticalCenter } speciality: row.modelData.speciality }
                    Item {
                        id: level
                        anchors { right: hire.left; rightMargin: 14 }
                        width: 48
                        height: parent.height

                        NumberText { width: parent.width; height: 50; text: Math.floor(row.modelData.average); font.pixelSize: 18 }
                        PotentialGauge { y: 42; width: parent.width; value: row.modelData.average; potential: row.modelData.potential; color: Theme.text }
                    }
                    ActionButton {
                        id: hire
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        width: Theme.isSmall ? 52 : 112
                        height: Theme.touch
                        icon: Theme.isSmall ? "person_add" : ""
                        text: Theme.isSmall ? "" : Words.of("txtHire")
                        spoken: Words.of("txtHire")
                        usable: page.screen.hasRoom && row.modelData.age <= page.screen.oldest
                        reason: Words.of(page.screen.hasRoom ? "txtSeasonEndsBefore" : "txtYouthSquadFull")
                        onClicked: page.screen.FicharJuvenil(row.modelData.code)
                    }
                }
            }
        }
        EmptyState {
            anchors.centerIn: parent
            width: parent.width
            visible: !page.screen.finds.length
            icon: "travel_explore"
            title: Words.of("txtNoFinds")
            text: Words.of("txtNoFindsYet")
        }
    }
}
