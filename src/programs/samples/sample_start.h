#pragma once

class Engine;
class QObject;

// The game's first screen at its two questions, its settings, and the question whether the player likes it.
QObject* sampleLanguageChoice(Engine& engine);
QObject* samplePrivacyPage(Engine& engine);
QObject* sampleSettings(Engine& engine);
QObject* sampleRatePrompt(Engine& engine);
