import QtQuick
import Dossard

/// The club's books: what comes in and what eats the money, today and in the whole season.
ManagerPage {
    id: page

    required property FinancesScreen screen
    // Only headquarters have milestones.
    readonly property var incomes: [0, 1, 2, 3, 4, 5].filter(account => account !== 4 || manager.has("OpenHitos"))

    manager: screen.manager
    title: Words.of("txtFinances")
    centre: Row {
        id: today
        readonly property real room: (parent?.room ?? 400) - 60 - (sponsors.visible ? sponsors.width + spacing : 0)     // beside the way back

        spacing: Theme.gap

        Fact {
            anchors.verticalCenter: parent.verticalCenter
            icon: page.manager.losesToday ? "trending_down" : "trending_up"
            text: page.todaysResult
            color: page.manager.losesToday ? Theme.dangerText : Theme.good
            isStrong: true
            widest: today.room
        }
        ActionButton {      // what helps most
            id: sponsors
            anchors.verticalCenter: parent.verticalCenter
            height: 40
            visible: page.manager.losesToday && page.manager.has("GetOutOfRed") && page.manager.hasFreeKitPlace
            icon: "handshake"
            text: Words.of("txtSponsors")
            onClicked: page.manager.screenWith("OpenSponsors").OpenSponsors()
        }
    }

    BooksCard {
        id: income
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        width: (parent.width - Theme.gap) / 2
        title: Words.of("txtIncome")
        accounts: [["handshake", "txtSponsors"], ["emoji_events", "txtWinBonuses"], ["flag", "txtStartMoney"],
                   ["storefront", "txtShop"], ["military_tech", "txtMilestones"], ["toll", "txtMoneyBought"]].filter((_, i) => page.incomes.includes(i))
        figures: page.incomes.map(i => page.screen.income[i])
        total: page.screen.incomeTotal
        color: Theme.good
        hasWeek: page.screen.showsWeek
    }
    BooksCard {
        anchors { left: income.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        title: Words.of("txtExpenses")
        accounts: [["groups", "txtRiderWages"], ["child_care", "txtYouthWages"], ["engineering", "txtStaff"],
                   ["directions_bus", "txtVehiclesAndBikes"], ["hotel", "txtRaceStays"], ["landscape", "txtTrainingCamp"],
                   ["factory", "txtShopProduction"], ["swap_horiz", "txtTransferFees"], ["person_remove", "txtDismissals"]]
        figures: page.screen.expenses
        total: page.screen.expensesTotal
        color: Theme.weak
        hasWeek: page.screen.showsWeek
    }
}
