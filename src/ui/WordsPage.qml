import QtQuick
import Dossard

/// One line of sample texts a language, in the fonts of the game.
Item {
    Column {
        anchors.centerIn: parent
        Text { text: Words.of("txtYes"); color: Theme.text; font.pixelSize: Theme.textHuge }
        Text { text: Words.with("txtSeasonDay", 3, 17); color: Theme.text; font.pixelSize: Theme.textHuge }
        Text { text: Words.capitals("txtSeasonDay"); color: Theme.text; font.pixelSize: Theme.textHuge }
        Text { text: "直 骨 令 角 刃"; color: Theme.text; font.pixelSize: Theme.textHuge }
    }
}
