#pragma once

class Engine;
class QObject;

// An online race
QObject* sampleOnlineWaiting(Engine& engine);
QObject* sampleOnlineRace(Engine& engine);    ///< half-way, with attacks
QObject* sampleOnlineOrders(Engine& engine);  ///< some of them just sent
QObject* sampleOnlineAnswer(Engine& engine);  ///< somebody attacks, and riders can go along
QObject* sampleOnlineTrial(Engine& engine);
QObject* sampleOnlineGroup(Engine& engine);
QObject* sampleOnlineStandings(Engine& engine);
QObject* sampleOnlinePlayers(Engine& engine);
QObject* sampleOnlineStats(Engine& engine);
QObject* sampleOnlineFeed(Engine& engine);
QObject* sampleOnlineHelp(Engine& engine);
QObject* sampleOnlineExit(Engine& engine);
QObject* sampleOnlineLost(Engine& engine);
QObject* sampleOnlineKick(Engine& engine);
QObject* sampleOnlineEnd(Engine& engine);  ///< close to the finish
QObject* sampleOnlineWon(Engine& engine);  ///< the others are still on the road
QObject* sampleOnlineResult(Engine& engine);
QObject* sampleOnlineTeams(Engine& engine);
QObject* sampleOnlinePodium(Engine& engine);
