import Dossard

/// The logo of a sponsor or of a maker of bikes. A square one suits lists, a broad one cards.
Picture {
    property int code    // 0 for a place that no sponsor has taken

    width: 88
    height: width / 2
    path: "UI/Sponsors/H/pb_" + code
}
