#pragma once

class Desk;

/// What every scene of the management stands on: videos, texts, the quick simulator.
void addServices(Desk& desk);
