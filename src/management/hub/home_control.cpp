/*
 * Refreshes the home page by handing the request on to the scene's top bar.
 */
#include "home_control.h"

void HomeControl::MyUpdate() { hub().ActualizarBarraSuperior(); }

#include "moc_home_control.cpp"
