#pragma once

class Engine;
class QObject;

// The club's page, and what can be changed there.

QObject* sampleClub(Engine& engine);
QObject* sampleClubShowroom(Engine& engine);
QObject* sampleClubRename(Engine& engine);
QObject* sampleClubKit(Engine& engine);
QObject* sampleClubKitColor(Engine& engine);
QObject* sampleOtherClub(Engine& engine);
