pragma Singleton
import QtQuick

/// All colours, sizes and fonts of the game. Sizes are in the units of the page, which is 1280 × 720 on a
/// desktop and `isSmall` on a phone.
QtObject {
    // Set by the frame
    property real pixels: 1                // of the screen for one unit; pictures are drawn that fine
    property real points: 1                // the same in points: the sourceSize of "image://" pictures
    property bool isSmall: false           // some 990 × 460 units: room for the thing itself, little around it
    property real reach: touch             // how wide around its middle a thing answers to a finger: 44 points
    property rect screen                   // the whole of it, seen from a page: larger than one beside a notch

    // Grounds, from the back to the front
    readonly property color groundTop: "#111a2b"
    readonly property color groundBottom: "#0d1320"
    readonly property color bar: "#111a2b"
    readonly property color card: "#1a2438"
    readonly property color cardTop: "#1e2a41"     // the light falls from above
    readonly property color cardBottom: "#182135"
    readonly property color raised: "#22304a"
    readonly property color hover: "#1f2b43"
    readonly property color line: "#2a3650"
    readonly property color edge: "#6a7ca3"        // lines around what can be pressed, and empty signs: 3 : 1 on a card
    readonly property color chosen: "#3b4a69"      // below a text that is chosen among others
    readonly property color well: "#0d1320"
    readonly property color shade: "#a0060a12"

    // Texts. Each can be read on every ground, at 4.5 : 1 or more.
    readonly property color text: "#f2f5fa"
    readonly property color quiet: "#adb8cc"
    readonly property color faint: "#929eb5"

    readonly property real faded: 0.75             // the opacity of what is past, locked or out of reach, with words that still matter

    // The one thing to do next, and what has an effect that can't be taken back
    readonly property color accent: "#ffd105"
    readonly property color accentLight: "#ffdf4d"
    readonly property color accentDeep: "#d39b00"
    readonly property color accentInk: "#0d1320"
    readonly property color danger: "#f25555"
    readonly property color dangerDeep: "#7a2c3a"
    readonly property color alert: "#cc3340"       // below a light text
    readonly property color dangerText: "#ff8f8f"

    readonly property color focus: "#a9c8ff"       // where the keyboard is

    // The player's own team: what's theirs in a list, and its two colours, set by the scene in play
    readonly property color own: "#153a33"
    property color club: "#d81e3a"
    property color clubSecond: "#ffffff"
    /// A club's colour as a ground: as dark as the others, whether it is white, black or neon.
    function ground(color) {
        const light = part => part <= 0.04 ? part / 12.92 : Math.pow((part + 0.055) / 1.055, 2.4)
        const luminance = 0.2126 * light(color.r) + 0.7152 * light(color.g) + 0.0722 * light(color.b)
        const wanted = 0.03
        if (luminance < wanted)
            return mix(color, text, 0.18 * (1 - luminance / wanted))
        const part = Math.pow(wanted / luminance, 1 / 2.2)
        return Qt.rgba(color.r * part, color.g * part, color.b * part, 1)
    }

    // The four bands of a value from 0 to 100
    readonly property color good: "#20c5a8"            // also told from the others by those who see red and green alike
    readonly property color fair: "#ffd105"
    readonly property color weak: "#ff9f1c"
    readonly property color bad: "#f25555"
    function band(value) {
        return value >= 75 ? good : value >= 50 ? fair : value >= 25 ? weak : bad
    }
    /// From one colour (part 0) to another (part 1).
    function mix(from, to, part) {
        return Qt.rgba(from.r + (to.r - from.r) * part, from.g + (to.g - from.g) * part,
                       from.b + (to.b - from.b) * part, from.a + (to.a - from.a) * part)
    }

    // Spaces and shapes
    readonly property int touch: 44        // nothing to touch is smaller
    readonly property int gapSmall: 8
    readonly property int apart: Math.ceil(8 / points)     // between things of which one costs or can't be undone
    readonly property int gap: isSmall ? 12 : 16
    readonly property int margin: isSmall ? 12 : 20
    readonly property int gapLarge: isSmall ? 14 : 28      // inside a card that has the screen to itself
    readonly property int side: isSmall ? 300 : 368        // the card beside a list
    readonly property int barHeight: isSmall ? 52 : 60
    readonly property int rowHeight: Math.max(50, Math.ceil(reach))
    readonly property int radius: 12
    readonly property int radiusSmall: 8

    // Text sizes
    readonly property int textLeast: Math.ceil(10 / points)    // a word that would be cut gets as small as this
    readonly property int textSmall: Math.max(12, Math.ceil(11 / points))      // nobody likes to read less than 11 points
    readonly property int textBody: 14
    readonly property int textLarge: 16
    readonly property int textTitle: 20
    readonly property int textHuge: 24

    readonly property string iconFont: "Material Icons"

    // Durations, in ms
    readonly property int quick: 120
    readonly property int smooth: 240
    readonly property int panel: 450       // as long as the engine shows a closing panel
}
