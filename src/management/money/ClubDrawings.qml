import QtQuick
import Dossard

/// Drawings in the two colours of a club. Each is [width, height, shapes]; the shapes are SVG.
QtObject {
    // A surface with light from above on it
    function lit(path, color, strength = 1) {
        return `<path d="${path}" fill="${color}"/><path d="${path}" fill="url(#light)" opacity="${strength}"/>`
    }
    function shape(path, color, opacity = 1) { return `<path d="${path}" fill="${color}" opacity="${opacity}"/>` }
    function line(path, color, width, opacity = 1) {
        return `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`
    }
    function disc(x, y, radius, color) { return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/>` }
    function ring(x, y, radius, color, width, opacity = 1) {
        return `<circle cx="${x}" cy="${y}" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}" opacity="${opacity}"/>`
    }

    readonly property string glass: "#17233a"
    readonly property string rubber: "#0b0f18"
    readonly property string metal: "#c9d2e0"

    // ---- What the shop sells

    function jacket(a, b) {
        const sleeve = "M34 15 C24 18 19 24 16 36 L6 80 C9 84 14 85.500 18 85 L32 46 Z"
        const right = "M66 15 C76 18 81 24 84 36 L94 80 C91 84 86 85.500 82 85 L68 46 Z"
        return [100, 100, lit(sleeve, b) + lit(right, b)
            + lit("M39 11 C35 14 31 17 29 20 L29 88 C42 91 58 91 71 88 L71 20 C69 17 65 14 61 11 C57 15 43 15 39 11 Z", a)
            + shape("M29 58 L71 46 L71 56 L29 68 Z", b, 0.95)
            + lit("M39 11 C39 7 42 5 50 5 C58 5 61 7 61 11 C58 17 42 17 39 11 Z", b)
            + line("M50 15 L50 90", "#000", 1, 0.45) + line("M33 76 L44 78 M67 76 L56 78", "#000", 0.9, 0.3)]
    }
    function cap(a, b) {
        return [100, 100, shape("M14 62 C10 66 4 70 5 76 C7 82 20 80 34 76 C50 71.500 68 70 84 70 L86 62 Z", "#000", 0.35)
            + lit("M15 62 C12 36 30 20 52 20 C76 20 90 38 88 64 C68 57 36 56 15 62 Z", a)
            + shape("M43 21 C35 32 32 46 32 58.500 L50 58 C50 44 53 31 59 20.600 C54 19.500 48 19.800 43 21 Z", b)
            + line("M52 20 C40 32 38 46 38 58 M52 20 C66 30 72 46 72 60", "#000", 0.7, 0.25)
            + lit("M15 61 C36 55 68 56 88 63 L87 69 C66 63 40 63 20 70 C10 74 3 74 4 69 C5 65 9 63 15 61 Z", b)
            + disc(52, 19.5, 2.4, b)]
    }
    function bottle(a, b) {
        const body = "M32 34 C32 29 35 27 39 26 L61 26 C65 27 68 29 68 34 L68 50 C66 53 66 56 68 59 L68 90 C68 94 65 96 61 96 L39 96 C35 96 32 94 32 90 L32 59 C34 56 34 53 32 50 Z"
        return [100, 100, lit("M45 6 C45 4 47 3 50 3 C53 3 55 4 55 6 L56 14 L44 14 Z", b)
            + lit("M36 26 C36 18 42 14 50 14 C58 14 64 18 64 26 Z", a)
            + shape(body, b) + shape("M32 62 L68 46 L68 50 C66 53 66 56 68 59 L68 74 L32 90 Z", a)
            + `<path d="${body}" fill="url(#round)"/>` + line("M36.500 34 L36.500 48", "#fff", 2, 0.5)]
    }
    function sock(x, a, b) {
        const foot = `M${x} 12 L${x + 22} 12 L${x + 23} 52 C${x + 23} 60 ${x + 21} 64 ${x + 15} 70 L${x - 1} 86 C${x - 7} 92 ${x - 17} 90 ${x - 18} 82 C${x - 18} 77 ${x - 15} 74 ${x - 11} 70 L${x - 1} 58 C${x + 1} 55 ${x + 1} 52 ${x + 1} 48 Z`
        return lit(foot, a) + shape(`M${x} 12 L${x + 22} 12 L${x + 22.200} 20 L${x + 0.200} 20 Z`, b)
            + shape(`M${x + 0.400} 25 L${x + 22.300} 25 L${x + 22.400} 30 L${x + 0.500} 30 Z`, b)
            + shape(`M${x - 11} 70 C${x - 5} 72 ${x - 2} 78 ${x - 2} 87 C${x - 8} 92 ${x - 17} 90 ${x - 18} 82 C${x - 18} 77 ${x - 15} 74 ${x - 11} 70 Z`, b)
    }
    function socks(a, b) { return [100, 100, sock(60, a, b) + `<g transform="translate(-32 2)">${sock(60, a, b)}</g>`] }
    function bibShorts(a, b) {
        const legs = "M28 44 C36 47 64 47 72 44 L78 90 C71 93 62 94 55 93 L50 66 L45 93 C38 94 29 93 22 90 Z"
        return [100, 100, lit("M33 46 C34 32 33 18 36 7 L43 7 C41 20 43 32 50 38 C57 32 59 20 57 7 L64 7 C67 18 66 32 67 46 Z", b)
            + lit(legs, a) + shape("M28 44 L35.500 45.800 L32 92.700 C28 92 25 91.300 22 90 Z M72 44 L64.500 45.800 L68 92.700 C72 92 75 91.300 78 90 Z", b)
            + shape("M22.600 84 C30 87 38 88 46 87 L45 93 C38 94 29 93 22 90 Z M77.400 84 C70 87 62 88 54 87 L55 93 C62 94 71 93 78 90 Z", "#000", 0.35)
            + line("M50 46 L50 66 M35.500 46 L32.500 88 M64.500 46 L67.500 88", "#000", 0.8, 0.3)]
    }
    function helmet(a, b) {
        const shell = "M8 60 C8 32 32 16 56 18 C80 20 94 38 93 58 C84 66 72 66 60 63 C44 60 26 70 12 68 C9 67 8 64 8 60 Z"
        const vent = path => shape(path, rubber, 0.9)
        return [100, 100, line("M28 66 C34 78 42 86 50 90 M72 64 C66 76 58 86 50 90", "#4a566e", 2.2)
            + lit(shell, a) + shape("M16 43 C28 26 52 20 74 25 C78 26 82 29 85 33 C62 27 36 32 12 52 C13 49 14 46 16 43 Z", b)
            + vent("M22 50 C30 42 42 37 54 36 C48 41 38 47 30 55 C26 57 20 56 22 50 Z")
            + vent("M42 52 C50 44 60 39 71 38 C68 44 60 50 54 56 C48 58 40 58 42 52 Z")
            + vent("M66 53 C70 46 76 42 84 42 C85 47 82 53 78 58 C72 60 65 58 66 53 Z")
            + line("M12 52 C20 40 34 30 52 28", "#fff", 1.4, 0.5)]
    }
    function glasses(a, b) {
        return [100, 100, line("M10 42 C4 40 3 48 6 56 M90 42 C96 40 97 48 94 56", a, 4)
            + `<path d="M9 38 C30 32 70 32 91 38 C94 50 88 64 74 66 C62 67.500 58 60 54 54 C52 51 48 51 46 54 C42 60 38 67.500 26 66 C12 64 6 50 9 38 Z" fill="url(#lens)"/>`
            + shape("M16 42 C28 38 40 38 48 39 L24 62 C14 58 12 50 16 42 Z", "#fff", 0.22)
            + line("M9 38 C30 32 70 32 91 38", a, 4.5) + line("M46 54 C48 50.500 52 50.500 54 54", b, 3)]
    }

    // ---- Vehicles, seen from the side, on the ground at 66 of 70

    function wheel(x, radius = 8.5) {
        const y = 66 - radius
        return disc(x, y, radius + 1.6, "#0a0e16") + disc(x, y, radius, "#1a2130") + disc(x, y, radius * 0.58, metal)
            + disc(x, y, radius * 0.2, "#39445a")
    }
    function roofBike(x, frame) {
        return ring(x, 13, 6.5, metal, 1) + ring(x + 19, 13, 6.5, metal, 1)
            + line(`M${x} 13 L${x + 8} 13 L${x + 15} 5 L${x + 6} 5.500 Z M${x + 15} 3 L${x + 19} 13 M${x + 4} 4 L${x + 8} 4`, frame, 1.5)
    }
    // Only the `first` of a queue carries bikes: more of them would be a tangle.
    function car(a, b, first = true) {
        const body = "M5 51 C5 45 9 43 19 41 L33 38 C42 28 48 25 58 24.500 L92 24.500 C105 25 112 31 118 39 C123 41 125 45 125 51 L124 57 C124 59 122 60 120 60 L10 60 C7 60 5 58 5 51 Z"
        return [130, 70, (first ? roofBike(46, b) + roofBike(75, a) : "") + line("M50 22 L104 22", metal, 1.6) + lit(body, b)
            + shape("M33 38 L118 39 C123 41 125 45 125 51 L124.800 52 L60 50 Z", a)
            + shape("M41 38 C47 31 51 29 59 28.500 L70 28.500 L70 39 L40 38.500 Z M74 28.500 L91 28.500 C100 29 106 33 110 39.500 L74 39 Z", glass)
            + shape("M6 47 L13 46 L12 50 L6 51 Z", "#fff6c8") + wheel(30) + wheel(102)]
    }
    function van(a, b) {
        const body = "M6 55 L6 45 C6 40 10 38 18 36 L33 18 C36 14 40 12.500 46 12.500 L118 12.500 C122 12.500 125 15 125 19 L125 56 C125 59 123 60 121 60 L11 60 C8 60 6 58 6 55 Z"
        return [130, 70, lit(body, b) + shape("M66 60 L84 12.500 L118 12.500 C122 12.500 125 15 125 19 L125 56 C125 59 123 60 121 60 Z", a)
            + shape("M24 36 L37 20 C38 18.500 40 18 42 18 L54 18 L54 36 Z M58 18 L74 18 L68 36 L58 36 Z", glass)
            + line("M56 40 L56 58 M90 40 L96 40", "#000", 0.8, 0.3) + shape("M7 44 L14 42 L13 48 L7 49 Z", "#fff6c8") + wheel(30) + wheel(102)]
    }
    function motorhome(a, b) {
        const body = "M6 55 L6 46 C6 42 10 40 16 38 L24 27 L14 25 C10 24 9 21 10 17 C11 10 17 6 26 6 L118 6 C123 6 126 9 126 14 L126 56 C126 59 124 60 122 60 L11 60 C8 60 6 58 6 55 Z"
        return [130, 70, lit(body, b) + shape("M44 46 C70 34 96 44 126 30 L126 42 C98 54 74 44 44 54 Z", a)
            + shape("M10.500 15 C12 10 17 6 26 6 L40 6 L34 15 Z", a)
            + shape("M22 38 L30 27 L44 27 L44 38 Z M54 16 L72 16 L72 28 L54 28 Z M98 16 L116 16 L116 28 L98 28 Z", glass)
            + line("M78 14 L90 14 L90 58 L78 58 Z", "#000", 0.9, 0.3) + shape("M7 45 L13 43 L12 49 L7 50 Z", "#fff6c8") + wheel(28) + wheel(96)]
    }
    function bus(a, b) {
        const body = "M5 55 L5 20 C5 11 9 7 18 7 L119 7 C124 7 126 10 126 14 L126 56 C126 59 124 60 122 60 L9 60 C6 60 5 58 5 55 Z"
        return [130, 70, lit(body, a) + shape("M5 48 L40 48 L62 32 L126 32 L126 40 L68 40 L46 56 L5 56 Z", b)
            + shape("M5.500 34 L5.500 20 C5.500 14 9 12 17 12 L122 12 L122 30 L20 30 L16 36 L5.500 36 Z", glass)
            + line("M22 12 L22 30 M42 12 L42 30 M62 12 L62 30 M82 12 L82 30 M102 12 L102 30", "#2c3b58", 1.2)
            + shape("M24 13 L34 13 L26 29 L23 29 Z M64 13 L72 13 L66 29 L63 29 Z", "#fff", 0.1)
            + shape("M5 42 L10 42 L10 46 L5 46 Z", "#fff6c8") + wheel(28) + wheel(94) + wheel(112)]
    }
    function truck(a, b) {
        return [130, 70, shape("M34 50 L124 50 L124 58 L34 58 Z", "#28324a")
            + lit("M40 8 L122 8 C124 8 125 9 125 11 L125 52 L40 52 Z", a) + shape("M58 52 L80 8 L98 8 L76 52 Z M84 52 L106 8 L112 8 L90 52 Z", b)
            + lit("M6 55 L6 38 C6 34 7 32 8 30 L13 19 C14 17 16 16 18 16 L37 16 L37 60 L10 60 C7 60 6 58 6 55 Z", b)
            + shape("M10 35 L15.500 21.500 C16 20.500 17 20 18 20 L30 20 L30 35 Z", glass)
            + shape("M6 46 L37 42 L37 47 L6 51 Z", a) + wheel(22) + wheel(98) + wheel(115)]
    }
    function bigTruck(a, b) {
        return [130, 70, shape("M22 52 L126 52 L126 58 L22 58 Z", "#28324a")
            + lit("M32 16 L126 16 C127.500 16 128 17 128 18 L128 53 L32 53 Z", a)
            + shape("M32 42 L62 42 L84 24 L128 24 L128 30 L90 30 L68 48 L32 48 Z", b)
            + lit("M3 56 L3 40 C3 36 4 34 5 32 L8 24 C9 20 12 17 17 16.500 L28 15 L28 60 L7 60 C4 60 3 59 3 56 Z", b)
            + shape("M6.500 38 L10 27 C10.500 26 11 25.500 12 25.500 L22 25.500 L22 38 Z", glass) + shape("M3 47 L28 43 L28 47 L3 51 Z", a)
            + wheel(14, 6.5) + wheel(34, 6.5) + wheel(94, 6.5) + wheel(108, 6.5) + wheel(122, 5.5)]
    }

    // ---- Bikes, heading right. The axles lie at 74, the cranks at 77, 80.

    readonly property int rear: 36
    readonly property int front: 136
    readonly property int axle: 74

    function bikeWheel(x, depth, accent) {
        const rim = 30 - depth / 2
        let spokes = ""
        for (let turn = 0; turn < 10; ++turn) {
            const dx = 29 * Math.cos(turn * Math.PI / 10), dy = 29 * Math.sin(turn * Math.PI / 10)
            spokes += `M${(x - dx).toFixed(1)} ${(axle - dy).toFixed(1)} L${(x + dx).toFixed(1)} ${(axle + dy).toFixed(1)} `
        }
        return line(spokes, metal, 0.4, 0.75) + ring(x, axle, rim, "#202a3f", depth) + ring(x, axle, 30 - depth, "#8f9bb2", 0.5)
            + (depth > 5 ? lettering(x, rim, accent, depth * 0.42) : "") + tyre(x) + disc(x, axle, 2.4, metal)
    }
    function tyre(x) { return ring(x, axle, 31.5, rubber, 3) + ring(x, axle, 33, "#5b6780", 0.5) }
    // What the maker prints on a rim: two arcs that stand opposite each other
    function lettering(x, radius, color, width) {
        const half = Math.PI * radius
        return `<circle cx="${x}" cy="${axle}" r="${radius}" fill="none" stroke="${color}" stroke-width="${width}" stroke-dasharray="${(half * 0.36).toFixed(1)} ${(half * 0.64).toFixed(1)}"/>`
    }
    function discWheel(x, accent) {
        return disc(x, axle, 30, "#202a3f") + disc(x, axle, 30, "url(#light)") + lettering(x, 20, accent, 6) + tyre(x) + disc(x, axle, 3, metal)
    }
    function drive() {
        return line("M36 71 L77 73 M36 77 L77 87", "#8f9bb2", 0.8) + ring(77, 80, 7, "#aab4c8", 1.6) + ring(77, 80, 4.6, "#5b6780", 1)
            + line("M77 80 L86 93", "#dfe5ef", 2.2) + line("M83.500 94 L90 93.500", "#dfe5ef", 2.4) + disc(36, axle, 3.6, "#8f9bb2") + disc(77, 80, 2, rubber)
    }
    function saddle(x, y) {
        return shape(`M${x - 12} ${y - 2} C${x - 8} ${y - 4.500} ${x - 3} ${y - 2.500} ${x + 3} ${y - 2} L${x + 14} ${y - 1} C${x + 16} ${y} ${x + 14} ${y + 1.500} ${x + 11} ${y + 1.500} L${x - 3} ${y + 2.500} C${x - 8} ${y + 4} ${x - 13} ${y + 2} ${x - 12} ${y - 2} Z`, "#e8edf6")
    }
    function drops() {
        return line("M116 21 L125 20", "#39445a", 3) + line("M125 20 C131 19 135 22 134 27 C133 32 129 33 124 32.500", "#e8edf6", 2.8)
            + line("M130 19.500 L134.500 15.500", "#e8edf6", 3.4) + line("M134 18 C138 22 138 26 135.500 30", "#8f9bb2", 1.2)
    }
    function roadBike(frame, details, tube, rims, back) {
        return [170, 110, bikeWheel(rear, rims, details) + bikeWheel(front, rims, details)
            + line(`M36 74 L77 80 M36 74 L${back} ${36}`, frame, tube * 0.5)
            + line("M120 37 C122 50 128 62 136 74", frame, tube * 0.72) + line("M126 54 C128 61 132 68 136 74", details, tube * 0.74)
            + line("M64 30 L58 12", "#39445a", tube * 0.55) + saddle(58, 11)
            + line("M77 80 L64.500 31 L116.500 27.500", frame, tube * 0.8) + line("M77 80 L119 36", frame, tube * 1.2)
            + line("M116 25 L120 37.500", frame, tube) + line("M88 68.500 L108 47.500", details, tube * 0.42)
            + line("M116 25 L115.300 21.500", "#39445a", 3.2) + drops() + drive()]
    }
    function flatBike(a, b) { return roadBike(a, b, 6, 10, 65.5) }
    function climbingBike(a, b) { return roadBike(b, a, 4.4, 3.2, 64) }
    function timeTrialBike(a, b) {
        return [170, 110, discWheel(rear, a) + bikeWheel(front, 13, a)
            + line("M36 74 L77 80 M36 74 L69 48", a, 3)
            + shape("M117 34 L123.500 33 C125 48 130 62 137.500 73 L134.500 75 C125 64 119 50 117 34 Z", a) + line("M127 56 C129 62 132 68 135.500 73.500", b, 2.4)
            + shape("M58 12 L64 12 L69 29 L112 25 L121 24 L123.500 37 L84 82 L74 83 L72 62 L66 42 Z M73 37 L79 66 L111 34 Z", a)
            + line("M91 66 L112 41", b, 2.6) + line("M62 18 L66 33", b, 1.6) + saddle(62, 11)
            + line("M117 25 L118 20 L127 24 L135 21", "#e8edf6", 2.8) + line("M112 17.500 L136 16.500 L142 10", "#e8edf6", 2.6) + line("M116 21 L117 17.500", "#39445a", 3)
            + shape("M108 13.500 L119 13.500 L119 16.500 L108 16.500 Z", "#8f9bb2") + drive()]
    }
}
