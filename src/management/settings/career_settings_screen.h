#pragma once

#include "ajustes.h"
#include "manager_screen.h"

/// The settings within a career, and the ways out of it.
class CareerSettingsScreen : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(Ajustes* settings MEMBER settings_ CONSTANT)
public:
    Q_INVOKABLE void OpenSettings();

    void wake() override;

private:
    Ajustes* settings_ = nullptr;
};
