#include "bike_parts.h"

#include "business_records.h"

std::array<BikeParts, 3> bikeParts(const PatrocinadorMaterialItem& maker) {
    const int quality = maker.Seleccionado;
    return {BikeParts{quality >= 0,
                      {maker.CuadroEstandar, maker.CambiosEstandar, maker.RuedasEstandar},
                      maker.InvestigandoEstandar,
                      maker.DiasRestantesEstandar},
            BikeParts{quality >= 1,
                      {maker.CuadroMontana, maker.CambiosMontana, maker.RuedasMontana},
                      maker.InvestigandoMontana,
                      maker.DiasRestantesMontana},
            BikeParts{quality >= 2,
                      {maker.CuadroContra, maker.CambiosContra, maker.RuedasContra},
                      maker.InvestigandoContra,
                      maker.DiasRestantesContra}};
}
