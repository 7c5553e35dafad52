/*
 * Ties a fixed table of traits to fields of the stats, to read them as a list and to write one
 * back by its row. Both go by the table's order, so moving an entry changes which field a row
 * stands for.
 */
#include "rider_traits.h"

namespace {

struct Trait {
    const char* word;
    int StatItem::*value;
    bool isBurden = false;
};
constexpr std::array told = {
    Trait{"txtAmbition", &StatItem::Ambicion},
    Trait{"txtLoyalty", &StatItem::Lealtad},
    Trait{"txtProfessionalism", &StatItem::Profesionalidad},
    Trait{"txtCrashes", &StatItem::Caidas, true},
    Trait{"txtIllness", &StatItem::Enfermedad, true},
    Trait{"txtInjuries", &StatItem::Lesion, true},
    Trait{"txtRain", &StatItem::Lluvia},
    Trait{"txtHeat", &StatItem::Calor},
    Trait{"txtCold", &StatItem::Frio},
};

}  // namespace

QList<RiderTrait> traitsOf(const StatItem& stats) {
    QList<RiderTrait> list;
    for (const Trait& trait : told) {
        const int value = stats.*trait.value;
        // A stored 0 is shown as 3, the default, whose effect is 0 for burdens and for the others.
        list.append({trait.word, value == 0 ? RiderTrait().value : value, trait.isBurden});  // 0: never drawn
    }
    return list;
}

// `at` throws if the row is outside 0 to 8.
void setTrait(StatItem& stats, int row, int value) { stats.*told.at(row).value = value; }

#include "moc_rider_traits.cpp"
