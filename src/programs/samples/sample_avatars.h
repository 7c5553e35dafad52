#pragma once

class Engine;
class QObject;

// Faces and figures that no screen shows yet

QObject* sampleShortFaces(Engine& engine);
QObject* sampleMensHairOnWomen(Engine& engine);
QObject* sampleFirstAvatar(Engine& engine);
QObject* samplePodium(Engine& engine);
QObject* sampleMannequin(Engine& engine);
QObject* samplePlainMannequin(Engine& engine);
