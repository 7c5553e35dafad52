/*
 * Declares functions that each start a career on the given engine and return its manager with a
 * page on the riders open.
 */
#pragma once

// Declarations are enough here, as the functions just use references and pointers.
class Engine;
class QObject;

// The player's riders, some weeks into a season.

QObject* sampleSquad(Engine& engine);
QObject* sampleContracts(Engine& engine);
QObject* sampleNextSquad(Engine& engine);
QObject* sampleRider(Engine& engine);
QObject* sampleSignedRider(Engine& engine);
QObject* sampleRelease(Engine& engine);
QObject* sampleFormPlan(Engine& engine);
QObject* sampleFormCopy(Engine& engine);
QObject* sampleRenewal(Engine& engine);
QObject* sampleRefusal(Engine& engine);
QObject* sampleFullRole(Engine& engine);
QObject* sampleYouth(Engine& engine);
QObject* samplePromotion(Engine& engine);
