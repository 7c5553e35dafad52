#pragma once

class Engine;
class QObject;

QObject* sampleHeadquarters(Engine& engine);
