import Dossard

/// The club's own jersey.
Jersey {
    required property Desk manager

    pattern: manager.clubJersey
    color1: manager.clubColor
    color2: manager.clubSecond
}
