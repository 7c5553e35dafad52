import Dossard

/// A club's jersey, or its whole kit if a pattern of the shorts is given. Colours are taken as they are
/// stored: six hexadecimal digits.
Picture {
    property int pattern            // 0 to 9; 10 is dotted, 11 of one colour, -1 leaves the jersey out
    property string color1: "ffffff"
    property string color2: color1
    property int shorts: -1         // 0 to 6, or -1 to leave them out
    property string shorts1: color1
    property string shorts2: color2

    function digits(color) { return color.slice(-6) }

    width: 48
    height: width * (shorts < 0 ? 0.92 : 1.38)
    path: "Kit/" + [pattern, digits(color1), digits(color2)]
          .concat(shorts < 0 ? [] : [shorts, digits(shorts1), digits(shorts2)]).join("/")
}
