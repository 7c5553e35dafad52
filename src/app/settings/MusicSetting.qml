import QtQuick
import Dossard

SettingRow {
    icon: on ? "music_note" : "music_off"
    title: Words.of("txtMusic")
    text: Words.of("txtMusicText")
}
