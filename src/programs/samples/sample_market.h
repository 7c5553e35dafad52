#pragma once

#include "engine.h"

// The transfer market and youth scouting, as `./draw` shows them.

QObject* sampleMarket(Engine& engine);
QObject* sampleMarketCard(Engine& engine);
QObject* sampleMarketResults(Engine& engine);  ///< as a phone shows them, beside somebody who isn't scouted
QObject* sampleMarketLastDays(Engine& engine);
QObject* sampleMarketCountry(Engine& engine);
QObject* sampleNobodyFound(Engine& engine);
QObject* sampleShortlist(Engine& engine);
QObject* sampleEmptyShortlist(Engine& engine);
QObject* sampleTeamSquad(Engine& engine);
QObject* sampleOtherRider(Engine& engine);
QObject* sampleScoutRider(Engine& engine);
QObject* sampleHiring(Engine& engine);
QObject* sampleHiringLater(Engine& engine);  ///< the rider can't come now
QObject* sampleHired(Engine& engine);
QObject* sampleYouthScouting(Engine& engine);
QObject* sampleYouthSigning(Engine& engine);
QObject* sampleNoFinds(Engine& engine);
