#pragma once

class Engine;
class QObject;

/// What the graphs show in their drawing: stages made up for it.
QObject* sampleGraphs(Engine& engine);
