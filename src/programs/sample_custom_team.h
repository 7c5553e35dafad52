#pragma once

class Engine;
class QObject;

// A team that a player is founding, for the drawings of its windows.

QObject* emptyTeam(Engine& engine);  ///< just after a press on "next"
QObject* filledTeam(Engine& engine);
QObject* teamChoosingCountry(Engine& engine);
QObject* teamPickingColor(Engine& engine);
