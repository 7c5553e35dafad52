/*
 * Keeps what the mannequin wears and describes it as a path for a picture. The rows in regions_
 * have the same order as ManiquiRegions::all(), so an index from find() is good for both. Changes
 * to the kit, the layers or the sponsors emit changed(), upon which `front` and `back` are to be
 * read again; picture() writes them anew from the whole state each time.
 */
#include "maniqui.h"

#include "club_records.h"
#include "maniqui_regions.h"

#include <algorithm>

// The 5 is a size: five codes of 0, which are five free places. Every layer starts switched off,
// as resize() fills up with false.
Maniqui::Maniqui(const std::array<QString, 4>& colors) : colors_(colors), maniquiTextures_(5) {
    QList<ManiquiRegionRow> rows;
    for (const ManiquiRegion& region : ManiquiRegions::all()) {
        ManiquiRegionRow row;
        row.name = region.name;
        row.layers.resize(region.layers.size());
        rows.append(row);
    }
    regions_.set(rows);
}

// The layers and the sponsors stay as they were.
void Maniqui::wear(const TeamItem& club) {
    colors_ = {club.M1, club.M2, club.C1, club.C2};
    jersey_ = club.Maillot;
    shorts_ = club.Culotte;
    emit changed();
}

// The check guards the access to all() below. Without a layer, the usual one is only ever switched
// on, so a second such click doesn't take it off.
void Maniqui::ToggleClick(const QString& region, int layer) {
    const int place = find(region);
    if (place < 0) return;
    if (layer == 0)
        Index(region, ManiquiRegions::all()[place].usual);
    else if (isOn(region, layer))
        CleanSlot(region, layer);
    else
        Index(region, layer);
}

void Maniqui::Index(const QString& region, int layer) { set(region, layer, true); }

void Maniqui::CleanSlot(const QString& region, int layer) { set(region, layer, false); }

void Maniqui::UpdateManiqui(const QList<int>& codigosPatrocinador) {
    maniquiTextures_ = codigosPatrocinador;
    emit changed();
}

bool Maniqui::isOn(const QString& region, int layer) const {
    const int place = find(region);
    // Layers count from 1. value() answers false for a layer that the region lacks, 0 included.
    return place >= 0 && regions_.at(place).layers.value(layer - 1);
}

int Maniqui::find(const QString& region) const {
    const auto& rows = regions_.list();
    const auto found = std::ranges::find(rows, region, &ManiquiRegionRow::name);
    return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

void Maniqui::set(const QString& region, int layer, bool on) {
    const int place = find(region);
    if (place < 0) return;
    // The row is a copy, so the change takes effect only with put(). changed() follows even if the
    // layer was already in that state.
    ManiquiRegionRow row = regions_.at(place);
    if (layer < 1 || layer > row.layers.size()) return;
    row.layers[layer - 1] = on;
    regions_.put(place, row);
    emit changed();
}

/// "Maniqui/VIEW/M1/M2/C1/C2/JERSEY/SHORTS/LAYERS/CODES": the patterns' numbers; the layers as one letter 0
/// or 1 each, the regions and the sponsors' codes with a dash between two.
QString Maniqui::picture(const QString& view) const {
    // The order of the parts and of the regions is what Pictures::maniqui() counts on. With only
    // layer 1 of "Torso" and layer 2 of "Clavicula" on, the layers begin with "100000-01".
    QStringList layers, codes;
    for (const ManiquiRegionRow& row : regions_.list()) {
        QString letters;
        for (const bool on : row.layers) letters += on ? '1' : '0';
        layers.append(letters);
    }
    for (const int code : maniquiTextures_) codes.append(QString::number(code));
    return "Maniqui/" + QStringList{view,
                                    colors_[0],
                                    colors_[1],
                                    colors_[2],
                                    colors_[3],
                                    QString::number(jersey_),
                                    QString::number(shorts_),
                                    layers.join('-'),
                                    codes.join('-')}
                            .join('/');
}
