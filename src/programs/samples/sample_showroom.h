/*
 * Declares the views of the showroom, one for each place of the camera, and those of the rider
 * viewer.
 */
#pragma once

#include "engine.h"

QObject* sampleShowroom(Engine& engine);
QObject* sampleShowroomCar(Engine& engine);
QObject* sampleShowroomDoors(Engine& engine);
QObject* sampleShowroomJersey(Engine& engine);
QObject* sampleShowroomProps(Engine& engine);
QObject* sampleRiderViewer(Engine& engine);
QObject* sampleRiderVictory(Engine& engine);
QObject* sampleRiderFall(Engine& engine);
