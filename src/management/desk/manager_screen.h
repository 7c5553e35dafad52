#pragma once

#include "component.h"
#include "manager.h"

/// A screen of the management scene: the controller behind one page, which may show several windows.
///
///     class SquadScreen : public ManagerScreen {
///         Q_OBJECT
///     public:
///         Q_INVOKABLE void OpenSquad() { LoadSquad(); manager->ChangeWindow(1); }
///
/// `management_scene.cpp` lists them all.
class ManagerScreen : public Component {
    Q_OBJECT
    Q_PROPERTY(Manager* manager MEMBER manager CONSTANT)
public:
    Manager* manager = nullptr;

    /// The back button in one of this screen's windows. Screens with something to tidy up override it.
    virtual void Close(int window) { manager->ChangeWindow(windowBehind(window)); }
};
