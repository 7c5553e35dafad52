#pragma once

class Engine;
class QObject;

// The game's first screen at its two questions.
QObject* sampleLanguageChoice(Engine& engine);
QObject* samplePrivacyPage(Engine& engine);
