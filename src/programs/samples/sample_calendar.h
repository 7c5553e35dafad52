#pragma once

class Engine;
class QObject;

// The calendar and the races in it.

QObject* sampleCalendar(Engine& engine);
QObject* sampleSeasonsEnd(Engine& engine);
QObject* sampleOpenRace(Engine& engine);
QObject* sampleRequestedRace(Engine& engine);
QObject* sampleOneDayRace(Engine& engine);
