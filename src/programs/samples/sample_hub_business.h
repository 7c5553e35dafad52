#pragma once

#include <QString>

#include <functional>

class Engine;
class QObject;

/// One of headquarters' business rooms, in a career that has come some way. `state` names the room, and what
/// is open in it: "staff", "staff-renewal", "bikes-research" …
std::function<QObject*(Engine&)> sampleHubBusiness(const QString& state);
