#include "bike_parts.h"

#include "business_records.h"
#include "career_change.h"
#include "staff_specialities.h"

int researchScore(const MechanicItem& mechanic) {
    constexpr int research = 1;
    const int bonus = mechanic.Spec == research ? percentOfDegree(mechanic.SpecAbility) : 0;
    return static_cast<int>(2 * mechanic.Media * static_cast<float>(100 + bonus) / 100 - 100);
}
int researchDays(const MechanicItem& mechanic) { return std::max(0, 10 - researchScore(mechanic) / 10); }
bool isResearchInTime(const MechanicItem& mechanic, int today) {
    return today + std::max(1, researchDays(mechanic)) <= CareerChange::lastDay;
}

std::array<BikeParts, 3> bikeParts(const PatrocinadorMaterialItem& maker,
                                   const QList<MechanicItem>& mechanics) {
    const int quality = maker.Seleccionado;
    std::array bikes = {BikeParts{quality >= 0,
                                  {maker.CuadroEstandar, maker.CambiosEstandar, maker.RuedasEstandar},
                                  maker.InvestigandoEstandar,
                                  maker.DiasRestantesEstandar,
                                  maker.CodigoInvestigadorEstandar},
                        BikeParts{quality >= 1,
                                  {maker.CuadroMontana, maker.CambiosMontana, maker.RuedasMontana},
                                  maker.InvestigandoMontana,
                                  maker.DiasRestantesMontana,
                                  maker.CodigoInvestigadorMontana},
                        BikeParts{quality >= 2,
                                  {maker.CuadroContra, maker.CambiosContra, maker.RuedasContra},
                                  maker.InvestigandoContra,
                                  maker.DiasRestantesContra,
                                  maker.CodigoInvestigadorContra}};
    for (BikeParts& bike : bikes) {
        const auto researcher = std::ranges::find(mechanics, bike.researcher, &MechanicItem::MechanicCode);
        if (researcher != mechanics.end()) bike.days = std::max(1, researchDays(*researcher));
    }
    return bikes;
}
