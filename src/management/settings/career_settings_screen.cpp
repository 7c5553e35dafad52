#include "career_settings_screen.h"

void CareerSettingsScreen::wake() { settings_ = engine().create<Ajustes>(); }

void CareerSettingsScreen::OpenSettings() {
    constexpr int settingsWindow = 49;
    settings_->cargarDatos();
    manager->ChangeWindow(settingsWindow);
}

#include "moc_career_settings_screen.cpp"
