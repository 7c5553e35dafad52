#pragma once

#include "kit_design.h"
#include "league_names.h"
#include "lobby_screen.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

/// The player's team as the league sees it: names that can be changed here, and the kit of the career, which
/// the league gets with every look at it.
class LobbyKit : public LobbyScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(KitDesign* design READ design CONSTANT)
    Q_PROPERTY(Panel* userEditPanel READ panel CONSTANT)
    Q_PROPERTY(LeagueNames* names READ names CONSTANT)
    Q_PROPERTY(bool isSending MEMBER isSending_ NOTIFY changed)
public:
    int sex = 0;  ///< 1 in a women's career

    void CargarDatosEquipo();          ///< the kit, and those who wear it
    Task ActualizarEquipacionYsexo();  ///< tells the league how the team is dressed

    Q_INVOKABLE void OpenEditUser();
    Q_INVOKABLE void CloseEditUser() { userEditPanel_.close(); }
    Q_INVOKABLE void EditBasicData();

    KitDesign* design() { return &design_; }
    Panel* panel() { return &userEditPanel_; }
    LeagueNames* names() { return &names_; }

signals:
    void changed();

private:
    Task UpdateBasicData();

    KitDesign design_;
    Panel userEditPanel_{*this};
    LeagueNames names_;
    bool isSending_ = false;
};
