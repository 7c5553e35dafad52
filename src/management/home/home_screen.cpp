#include "home_screen.h"

void HomeScreen::Refresh() {}
void HomeScreen::LoadCurrentStatus(int, int) {}
void HomeScreen::LoadHomeClas() {}

#include "moc_home_screen.cpp"
