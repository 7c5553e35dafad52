import QtQuick
import Dossard

/// What a message is about, at a glance.
Rectangle {
    id: badge

    property string kind            // the key of its title
    property bool isNew: false
    readonly property var names: ({
        msgTAceptadoEnCarrera: "event_available", msgTRechazadoEnCarrera: "event_busy", msgTSubesNivel: "military_tech",
        msgTEntrenado: "fitness_center", msgTLesiones: "healing", msgTDiasNegativo: "money_off",
        msgTFinContratoPatrocinador: "handshake", msgTFinStage: "landscape", msgTMovimientosCiclistas: "groups",
        msgTFichajesImportantes: "swap_horiz", msgTComienzoFichajes: "storefront", msgTMaterialInvestigado: "pedal_bike",
        msgTFinOjeo: "travel_explore", msgStaffEnd: "engineering", InicioTemporadaT: "flag", msgTSeasonReview: "emoji_events"
    })

    implicitWidth: 40
    implicitHeight: 40
    radius: width / 2
    color: isNew ? Theme.text : Theme.raised

    Icon {
        anchors.centerIn: parent
        name: badge.names[badge.kind] ?? "mail"
        size: badge.width * 0.55
        color: badge.isNew ? Theme.accentInk : Theme.quiet
    }
}
