import QtQuick
import Dossard

SettingRow {
    icon: "badge"
    title: Words.of("txtAutoStaff")
    text: Words.of("txtAutoStaffText")
}
