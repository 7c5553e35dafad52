/*
 * Declares one function for each picture of the club's finances, sponsors, bikes, vehicles and
 * shop; each takes the engine, builds its own career in it and returns the object to be shown.
 */
#pragma once

class Engine;
class QObject;

// The club's money, in a career that has come some way.

QObject* sampleClubSponsors(Engine& engine);
QObject* sampleNoSponsors(Engine& engine);
QObject* sampleSponsorOffers(Engine& engine);
QObject* sampleBikeMakers(Engine& engine);
QObject* sampleBikes(Engine& engine);
QObject* sampleBikeImprovement(Engine& engine);
QObject* sampleFinances(Engine& engine);
QObject* sampleFanShop(Engine& engine);
QObject* sampleArticle(Engine& engine);
QObject* sampleRunIntoDebt(Engine& engine);
QObject* sampleRefusedDebt(Engine& engine);
QObject* sampleArticleInProduction(Engine& engine);
QObject* sampleVehicles(Engine& engine);
QObject* sampleVehicleImprovement(Engine& engine);
