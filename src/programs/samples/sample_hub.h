/*
 * Declares the headquarters samples, each of which prepares a career on the given engine and
 * returns the object that shows the wanted state.
 */
#pragma once

class Engine;
class QObject;

QObject* sampleHeadquarters(Engine& engine);
QObject* sampleHelp(Engine& engine);
QObject* sampleHubDebug(Engine& engine);
QObject* sampleSpecialityHelp(Engine& engine);
QObject* sampleFaultReport(Engine& engine);
QObject* sampleHubSeasonEnd(Engine& engine);  ///< the last question of a season
QObject* sampleMilestones(Engine& engine);
QObject* sampleMilestonePrize(Engine& engine);
QObject* sampleNewHeadquarters(Engine& engine);
QObject* sampleHubMessages(Engine& engine);
