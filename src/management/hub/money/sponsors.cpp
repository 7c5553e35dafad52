/*
 * Prepares the sponsors' offers for the page and signs the chosen one. describeOffers() goes
 * through them, drops token promises that no longer pay, and may let one new offer promise tokens.
 * Those changes go through store(), which writes to the database before it touches the offer in
 * memory.
 */
#include "sponsors.h"

#include "random.h"
#include "sponsor_money.h"
#include "sqlite_control.h"

namespace {

bool hasPrizes(const SponsorItem& sponsor) {
    return sponsor.PrimaEtapa > 0 || sponsor.PrimaCarrera > 0 || sponsor.PrimaGranVuelta > 0;
}

}  // namespace

void HubSponsorOffers::describeOffers(int type) {
    constexpr int chance = 41;  // percent
    // The draw is from 0 to 99, so 0 to 40 are the 41 percent. It is made once for the whole list
    // and not for each sponsor.
    bool canPromise = Random::source().below(100) < chance;
    for (SponsorItem& sponsor : sponsors_) {
        // Has to be read before the next line overwrites the type; 0 marks an offer that hasn't
        // been given one yet.
        const bool isNew = sponsor.TipoPatrocinador == 0;
        sponsor.TipoPatrocinador = type;
        const int prize = sponsor.TokenDePrima;
        if (prize > 0 && sponsorPrize(sponsor, manager->clubItem.Level, prize) == 0) {
            store(sponsor, 0, 0);  // the tokens were promised for a better place
        }
        if (canPromise && isNew && sponsor.Tokens < 1 && hasPrizes(sponsor)) {
            // Spent before the attempt, so one call tries a single sponsor, even if no tokens come
            // of it. The offer then gets its plain description below.
            canPromise = false;
            if (promiseTokens(sponsor)) continue;
        }
        describeOffer(sponsor, sponsor.Tokens);
    }
}

/// Tokens for half of a stage's or a race's prize. False if that comes to none.
bool HubSponsorOffers::promiseTokens(SponsorItem& sponsor) {
    const int prize = Random::source().between(1, 2);
    // Rounded down: if a token were worth 1000, a prize of 9000 would give 9000 / 2000 = 4 tokens,
    // and one below 2000 none.
    const int tokens = sponsorPrize(sponsor, manager->clubItem.Level, prize) / (2 * tokenWorth);
    if (!store(sponsor, tokens, prize) || tokens == 0) return false;
    describeOffer(sponsor, tokens);
    return true;
}

bool HubSponsorOffers::store(SponsorItem& sponsor, int tokens, int prize) {
    if (!manager->sqLite->ActualizarSponsorsTokens(manager->db(), sponsor.CodigoSponsor, tokens, prize)) {
        // The offer in memory keeps its old tokens if the database refuses the new ones.
        return false;
    }
    sponsor.Tokens = tokens;
    sponsor.TokenDePrima = tokens ? prize : 0;
    return true;
}

void HubSponsorOffers::SignSponsorContract(int sponsorCode) {
    if (const SponsorItem* sponsor = offer(sponsorCode)) {
        sign(sponsorCode, signingMoney(*sponsor, manager->clubItem.Level), 0, 0);
    }
}

#include "moc_sponsors.cpp"
