#pragma once

class Engine;
class QObject;

// The way to a team of the player's own, in states worth looking at.

QObject* sampleEmptyTeam(Engine& engine);  ///< after a press on "next"
QObject* sampleNamedTeam(Engine& engine);
QObject* sampleCountries(Engine& engine);
QObject* sampleKit(Engine& engine);
QObject* sampleColorChart(Engine& engine);
QObject* sampleOwnRider(Engine& engine);
