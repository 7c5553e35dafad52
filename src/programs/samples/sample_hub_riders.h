#pragma once

class Engine;
class QObject;

QObject* sampleHubSquad(Engine& engine);
QObject* sampleHubNextSeason(Engine& engine);
QObject* sampleHubRider(Engine& engine);
QObject* sampleInjuredRider(Engine& engine);
QObject* sampleBoosts(Engine& engine);
QObject* sampleHubRenewal(Engine& engine);
