#pragma once

#include "component.h"
#include "desk.h"

/// A screen of the management scene: the controller behind one page, which may show several windows.
///
///     class SquadScreen : public ManagerScreen {
///         Q_OBJECT
///     public:
///         Q_INVOKABLE void OpenSquad() { LoadSquad(); manager->ChangeWindow(1); }
///
/// `management_scene.cpp` lists them all. A screen that both front ends have asks for its own windows by
/// their place, since each of them has numbers of its own.
class ManagerScreen : public Component {
    Q_OBJECT
    Q_PROPERTY(Desk* manager MEMBER manager CONSTANT)
public:
    Desk* manager = nullptr;

    /// The back button in one of this screen's windows. Screens with something to tidy up override it.
    virtual void Close(int window) { manager->ChangeWindow(manager->wayBack(window)); }

    /// The player is back from another page, where he may have bought or signed something that this one
    /// shows.
    virtual void showAgain() {}

    /// The number that this scene gave to one of the screen's windows.
    Q_INVOKABLE int window(int place = 0) const { return manager->windowsOf(*this).value(place); }
};
