#pragma once

class Engine;
class QObject;

QObject* sampleHeadquarters(Engine& engine);
QObject* sampleNewHeadquarters(Engine& engine);
