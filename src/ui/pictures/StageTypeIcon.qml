import Dossard

/// The terrain of a stage.
SymbolPicture {
    property int type    // 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat, 5 time trial

    folder: "UI/RaceTypes/"
    first: 0
    number: type - 1
}
