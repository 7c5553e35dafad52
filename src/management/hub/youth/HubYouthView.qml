import QtQuick
import Dossard

/// The riders of tomorrow at headquarters, beside the card of the chosen one.
YouthSquadView {
    id: page

    readonly property Juveniles youths: screen as Juveniles

    centre: Fact { icon: "groups"; text: page.count + "/" + page.manager.mostRiders; isStrong: true }
    shows: []
    scouting: "OpenScout"
    card: HubYouthCard { screen: page.screen }
    action: YouthClass {}
    above: BoostPanel {
        panel: page.youths.interactPanel
        person: page.screen.rider
        options: page.youths.boosts
        tokens: page.manager.tokens
        onTaken: index => page.youths.interact(index)
    }
}
