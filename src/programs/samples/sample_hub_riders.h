/*
 * Declares the samples about riders, youths, scouting and the club. Each builds a career of its
 * own on the given engine, so none relies on another having run first, and each returns the hub as
 * a plain QObject pointer.
 */
#pragma once

/* Names are all that is needed here: the functions take a reference and return pointers. */
class Engine;
class QObject;

QObject* sampleHubSquad(Engine& engine);
QObject* sampleHubTraining(Engine& engine);
QObject* sampleHubNextSeason(Engine& engine);
QObject* sampleHubRider(Engine& engine);
QObject* sampleInjuredRider(Engine& engine);
QObject* sampleBoosts(Engine& engine);
QObject* sampleHubRenewal(Engine& engine);
QObject* sampleHubMarket(Engine& engine);
QObject* sampleUnknownRider(Engine& engine);
QObject* sampleHubShortlist(Engine& engine);
QObject* sampleReserve(Engine& engine);
QObject* sampleHubTeamSquad(Engine& engine);
QObject* sampleHubOtherRider(Engine& engine);
QObject* sampleHubHiring(Engine& engine);
QObject* sampleHubHiringLocked(Engine& engine);
QObject* sampleHubYouth(Engine& engine);
QObject* sampleHubScouting(Engine& engine);
QObject* sampleHubNoScout(Engine& engine);
QObject* sampleScoutAway(Engine& engine);
QObject* sampleHubClub(Engine& engine);
QObject* sampleHubOtherClub(Engine& engine);
QObject* sampleHubNames(Engine& engine);
