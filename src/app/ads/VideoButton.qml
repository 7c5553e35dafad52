import QtQuick
import Dossard

/// Begins a video for a reward. Until the next one is ready it counts down to it.
ActionButton {
    id: button

    required property RewardedVideo video
    property string label: Words.of("txtWatchVideo")
    property bool isOffered: true       // whether what it pays for can be had, else the reason why not
    property string missing

    costs: true
    icon: "smart_display"
    text: video.timeLeft || label
    spoken: label
    usable: isOffered && !video.timeLeft
    reason: isOffered ? Words.with("txtNextVideo", video.timeLeft) : missing
}
