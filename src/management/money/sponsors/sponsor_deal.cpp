#include "sponsor_deal.h"

#include "salaries.h"
#include "sponsor_contracts.h"
#include "sponsor_money.h"

#include <algorithm>

SponsorDeal SponsorDeal::of(const SponsorItem& sponsor, int level, const Salaries& salaries) {
    const auto written = [&](int rate, int money) {
        return rate > 0 ? salaries.ParseMoney(money) : QString();
    };
    const auto prize = [&](int rate, int which) {
        return written(rate, sponsorPrize(sponsor, level, which));
    };
    const int signing = signingMoney(sponsor, level);
    const int daily = sponsorMoney(sponsor.AportacionDiaria, level, sponsor.TipoPatrocinador, 1);
    return {.code = sponsor.CodigoSponsor,
            .name = sponsor.Nombre,
            .level = level,
            .days = sponsor.TiempoContrato,
            .signing = written(sponsor.AportacionInicial, signing),
            .daily = written(sponsor.AportacionDiaria, daily),
            .total = salaries.ParseMoney(daily + signing / std::max(1, sponsor.TiempoContrato)),
            .stage = prize(sponsor.PrimaEtapa, 1),
            .race = prize(sponsor.PrimaCarrera, 2),
            .tour = prize(sponsor.PrimaGranVuelta, 3),
            .gift = sponsor.Tokens,
            .giftPrize = sponsor.TokenDePrima};
}

int sponsorPrize(const SponsorItem& sponsor, int level, int prize) {
    const std::array rates = {sponsor.PrimaEtapa, sponsor.PrimaCarrera, sponsor.PrimaGranVuelta};
    const int money =
        sponsorMoney(rates.at(prize - 1), level, sponsor.TipoPatrocinador, sponsor.TiempoContrato) -
        (sponsor.TokenDePrima == prize ? sponsor.Tokens * tokenWorth : 0);
    return std::max(0, prize == 1 ? money / 2 : money);
}

int signingMoney(const SponsorItem& sponsor, int level) {
    return sponsorMoney(sponsor.AportacionInicial, level, sponsor.TipoPatrocinador, sponsor.TiempoContrato);
}

#include "moc_sponsor_deal.cpp"
