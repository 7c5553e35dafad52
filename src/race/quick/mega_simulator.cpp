#include "mega_simulator.h"

void MegaSimulator::PrepareSimulation() {}
void MegaSimulator::PrepareTimeTrial() {}

#include "moc_mega_simulator.cpp"
