#pragma once

class Engine;
class QObject;

// Staff, training and training camps.

QObject* sampleStaff(Engine& engine);
QObject* sampleStaffRenewal(Engine& engine);
QObject* sampleStaffDismissal(Engine& engine);
QObject* sampleHireStaff(Engine& engine);
QObject* sampleTraining(Engine& engine);
QObject* sampleTrainingChoice(Engine& engine);
QObject* sampleTrainingRuns(Engine& engine);
QObject* sampleTrainingOver(Engine& engine);
QObject* sampleTrainingResult(Engine& engine);
QObject* sampleTrainingSkills(Engine& engine);
QObject* sampleTrainingInfo(Engine& engine);
QObject* sampleCampPlan(Engine& engine);
QObject* sampleEmptyCamp(Engine& engine);
QObject* sampleCampPlaces(Engine& engine);
QObject* sampleCampRiders(Engine& engine);
QObject* sampleCampRenewal(Engine& engine);
QObject* sampleCampRuns(Engine& engine);
QObject* sampleCampResult(Engine& engine);
