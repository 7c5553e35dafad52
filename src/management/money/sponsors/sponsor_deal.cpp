#include "sponsor_deal.h"

#include "salaries.h"
#include "sponsor_contracts.h"

SponsorDeal SponsorDeal::of(const SponsorItem& sponsor, int level, const Salaries& salaries) {
    const auto paid = [&](int rate, int days, int parts = 1) {
        if (rate <= 0) return QString();
        return salaries.ParseMoney(sponsorMoney(rate, level, sponsor.TipoPatrocinador, days) / parts);
    };
    const int days = sponsor.TiempoContrato;
    return {.code = sponsor.CodigoSponsor,
            .name = sponsor.Nombre,
            .level = level,
            .days = days,
            .signing = paid(sponsor.AportacionInicial, days),
            .daily = paid(sponsor.AportacionDiaria, 1),
            .stage = paid(sponsor.PrimaEtapa, days, 2),
            .race = paid(sponsor.PrimaCarrera, days),
            .tour = paid(sponsor.PrimaGranVuelta, days)};
}

int signingMoney(const SponsorItem& sponsor, int level) {
    return sponsorMoney(sponsor.AportacionInicial, level, sponsor.TipoPatrocinador, sponsor.TiempoContrato);
}

#include "moc_sponsor_deal.cpp"
