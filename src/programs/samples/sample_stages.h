#pragma once

class Engine;
class QObject;

/// A stage of the shipped season, for its drawing. Reads the tables in `world-data`, so the program must run
/// in the project's folder.
QObject* sampleStage(Engine& engine, int race, int stage);
