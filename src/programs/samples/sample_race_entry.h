#pragma once

class Engine;
class QObject;

// The way to the start of a race's first stage, up to the named page.

QObject* sampleRaceStage(Engine& engine);
QObject* sampleLineUp(Engine& engine);
QObject* sampleLineUpShort(Engine& engine);
QObject* sampleRaceStaff(Engine& engine);
QObject* sampleRaceStaffRenewal(Engine& engine);
QObject* sampleVehicleAway(Engine& engine);
QObject* sampleRaceBikes(Engine& engine);
QObject* sampleStrategy(Engine& engine);
QObject* sampleStageRole(Engine& engine);
QObject* sampleStageBonus(Engine& engine);
QObject* sampleBonusLocked(Engine& engine);
QObject* sampleTimeTrialStrategy(Engine& engine);
QObject* sampleLaterStage(Engine& engine);
