import Dossard

/// The club's own jersey.
Jersey {
    required property var manager
    readonly property var club: manager.screenWith("PlayNext")

    pattern: club.maillot
    color1: club.m1
    color2: club.m2
}
