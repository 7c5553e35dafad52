/*
 * Declares functions that share one shape: each takes an Engine and returns the object to look at
 * as a plain QObject pointer, so a caller can treat them alike whatever they build.
 */
#pragma once

// Forward declarations are enough here, since Engine is only referred to and QObject only pointed
// to.
class Engine;
class QObject;

// The management scene at home, in states worth looking at.

QObject* sampleHome(Engine& engine);
QObject* sampleOthersRace(Engine& engine);
QObject* sampleNewCareer(Engine& engine);
QObject* sampleNextSeason(Engine& engine);
QObject* sampleNoRace(Engine& engine);
QObject* sampleRegistration(Engine& engine);
QObject* sampleDayChange(Engine& engine);
QObject* sampleSeasonEnd(Engine& engine);
QObject* sampleEndingContracts(Engine& engine);
QObject* sampleSeasonChange(Engine& engine);
QObject* sampleInRed(Engine& engine);
QObject* sampleMoneyEnds(Engine& engine);
QObject* sampleTooFewRiders(Engine& engine);
QObject* sampleDailyPrize(Engine& engine);
QObject* sampleExchange(Engine& engine);
QObject* sampleGetTokens(Engine& engine);
QObject* sampleVideo(Engine& engine);
QObject* sampleMessages(Engine& engine);
QObject* sampleNoMessages(Engine& engine);
QObject* sampleCareerSettings(Engine& engine);
