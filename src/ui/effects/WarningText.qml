import Dossard

/// A text that blinks when its `effect` is started.
GameText {
    required property WarningEffect effect

    color: Theme.mix(Theme.text, Theme.danger, effect.blend)
}
