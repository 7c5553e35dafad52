/*
 * Gives the eight shop signs for a country from a fixed table. Each row joins a list of country
 * codes with the signs they share, and `shopSigns` hands out the first row that has the code. A
 * country without a row gets the signs of the first one, so the English row has to stay in front.
 */
#include "shop_signs.h"

#include <QStringList>

#include <algorithm>

namespace {

struct SignRow {
    // Codes are in lower case with single spaces between them. They are compared as they stand, so
    // "FR" finds no row.
    const char* countries;  // by ISO code
    ShopSigns signs;
};
// The place within a row carries the meaning, so a new row keeps the order: index 5 is BICYCLES,
// CYCLES or FAHRRÄDER. A row with fewer than eight signs would still compile and leave null
// pointers at its end.
constexpr std::array signRows = {
    SignRow{"gb ie au nz us za ke",
            {"BAKERY", "CAFE", "BOOKS", "THE CROWN", "FARM SHOP", "BICYCLES", "PHARMACY", "HOTEL"}},
    SignRow{"fr lu ca",
            {"BOULANGERIE", "CAFÉ DU PONT", "LIBRAIRIE", "BRASSERIE", "FROMAGES", "CYCLES", "PHARMACIE",
             "HÔTEL"}},
    SignRow{
        "it sm",
        {"PANIFICIO", "BAR CENTRALE", "LIBRERIA", "TRATTORIA", "FORMAGGI", "CICLI", "FARMACIA", "ALBERGO"}},
    SignRow{"es ar co mx cl bo pe ec ve cr pa gt",
            {"PANADERÍA", "CAFÉ CENTRAL", "LIBRERÍA", "MESÓN", "FRUTAS", "BICICLETAS", "FARMACIA", "HOTEL"}},
    SignRow{"pt",
            {"PADARIA", "CAFÉ", "LIVRARIA", "RESTAURANTE", "QUEIJOS", "BICICLETAS", "FARMÁCIA", "HOTEL"}},
    SignRow{"de at ch",
            {"BÄCKEREI", "CAFÉ AM MARKT", "BÜCHER", "GASTHOF", "KÄSE", "FAHRRÄDER", "APOTHEKE", "HOTEL"}},
    SignRow{"nl be",
            {"BAKKERIJ", "CAFÉ DE BRUG", "BOEKEN", "EETHUIS", "KAAS", "FIETSEN", "APOTHEEK", "HOTEL"}},
    SignRow{"pl", {"PIEKARNIA", "KAWIARNIA", "KSIĘGARNIA", "KARCZMA", "SERY", "ROWERY", "APTEKA", "HOTEL"}},
    SignRow{"cz", {"PEKAŘSTVÍ", "KAVÁRNA", "KNIHY", "HOSTINEC", "SÝRY", "KOLA", "LÉKÁRNA", "HOTEL"}},
    SignRow{"sk", {"PEKÁREŇ", "KAVIAREŇ", "KNIHY", "HOSTINEC", "SYRY", "BICYKLE", "LEKÁREŇ", "HOTEL"}},
    SignRow{"hu", {"PÉKSÉG", "KÁVÉHÁZ", "KÖNYVEK", "VENDÉGLŐ", "SAJTOK", "KERÉKPÁR", "PATIKA", "HOTEL"}},
    SignRow{"ro", {"BRUTĂRIE", "CAFENEA", "LIBRĂRIE", "HAN", "BRÂNZETURI", "BICICLETE", "FARMACIE", "HOTEL"}},
    SignRow{"hr me ba rs", {"PEKARA", "KAVANA", "KNJIGE", "KONOBA", "SIREVI", "BICIKLI", "APOTEKA", "HOTEL"}},
    SignRow{"si", {"PEKARNA", "KAVARNA", "KNJIGE", "GOSTILNA", "SIRI", "KOLESA", "LEKARNA", "HOTEL"}},
    SignRow{"gr cy",
            {"ΦΟΥΡΝΟΣ", "ΚΑΦΕΝΕΙΟ", "ΒΙΒΛΙΑ", "ΤΑΒΕΡΝΑ", "ΤΥΡΙΑ", "ΠΟΔΗΛΑΤΑ", "ΦΑΡΜΑΚΕΙΟ", "ΞΕΝΩΝΑΣ"}},
    SignRow{"tr", {"FIRIN", "KAHVE", "KİTAP", "LOKANTA", "PEYNİR", "BİSİKLET", "ECZANE", "OTEL"}},
    SignRow{"dk no", {"BAGERI", "CAFE", "BØGER", "KRO", "OST", "CYKLER", "APOTEK", "HOTEL"}},
    SignRow{"se", {"BAGERI", "KAFÉ", "BÖCKER", "KROG", "OST", "CYKLAR", "APOTEK", "HOTELL"}},
    SignRow{"fi", {"LEIPOMO", "KAHVILA", "KIRJAT", "RAVINTOLA", "KALA", "PYÖRÄT", "APTEEKKI", "HOTELLI"}},
    SignRow{"lt", {"KEPYKLA", "KAVINĖ", "KNYGOS", "UŽEIGA", "SŪRIAI", "DVIRAČIAI", "VAISTINĖ", "VIEŠBUTIS"}},
    SignRow{"vn th la kh", {"BÁNH MÌ", "CÀ PHÊ", "SÁCH", "PHỞ", "TẠP HÓA", "XE ĐẠP", "HOA", "TRÀ"}},
    SignRow{"jp cn tw kr", {"茶", "麺", "本", "酒", "米", "花", "魚", "湯"}},
    SignRow{"kg kz tj uz mn", {"НАН", "ЧАЙКАНА", "КИТЕП", "КАФЕ", "БАЗАР", "ДҮКӨН", "АПТЕКА", "ГҮЛДӨР"}},
};

}  // namespace

const ShopSigns& shopSigns(const QString& country) {
    const auto* row = std::ranges::find_if(signRows, [&](const SignRow& each) {
        // Splitting makes it compare whole codes, not parts of the string. "at" finds "de at ch",
        // whose signs begin with BÄCKEREI; an empty country matches nothing.
        return !country.isEmpty() && QString(each.countries).split(' ').contains(country);
    });
    // The result refers into the static table, so it stays valid while the program runs.
    return row == signRows.end() ? signRows.front().signs : row->signs;
}
