#pragma once

#include <functional>

class Engine;
class QObject;

/// The editor of game worlds in one of its states, such as "teams".
std::function<QObject*(Engine&)> sampleEditor(const char* state);
