import QtQuick
import Dossard

SettingRow {
    icon: "storefront"
    title: Words.of("txtAutoMerch")
    text: Words.of("txtAutoMerchText")
}
