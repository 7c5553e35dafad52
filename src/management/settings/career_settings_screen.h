#pragma once

#include "ajustes.h"
#include "manager_screen.h"

/// The settings within a career, and the ways out of it.
class CareerSettingsScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Ajustes* settings MEMBER settings_ CONSTANT)
    Q_PROPERTY(bool findsStaff MEMBER findsStaff CONSTANT)
public:
    bool findsStaff = false;  ///< candidates can be looked for by themselves

    Q_INVOKABLE void OpenSettings();

    void wake() override;

private:
    Ajustes* settings_ = nullptr;
};
