/*
 * Creates the settings on `wake`, which must run before `OpenSettings` uses them.
 */
#include "career_settings_screen.h"

void CareerSettingsScreen::wake() { settings_ = engine().create<Ajustes>(); }

void CareerSettingsScreen::OpenSettings() {
    settings_->cargarDatos();
    manager->ChangeWindow(window());
}

#include "moc_career_settings_screen.cpp"
