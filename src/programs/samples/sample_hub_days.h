#pragma once

class Engine;
class QObject;

// Headquarters' race days: what comes next, what keeps the club from it, and the way to the start.

QObject* sampleHubRaceDay(Engine& engine);
QObject* sampleHubOthersRaces(Engine& engine);  ///< of one day
QObject* sampleRaceBlock(Engine& engine);
QObject* sampleLongInRed(Engine& engine);
QObject* sampleHubRaceStaff(Engine& engine);
QObject* sampleHubRaceBikes(Engine& engine);
QObject* sampleHubStrategy(Engine& engine);
QObject* sampleHubBonus(Engine& engine);
