#pragma once

#include "form_plan.h"
#include "manager_screen.h"

/// Plans the form of the rider on the card through the season, over his card.
class FormPlannerScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* formPopUpTween READ panel CONSTANT)
    Q_PROPERTY(Panel* unsaved READ unsavedPanel CONSTANT)
    Q_PROPERTY(QList<int> plan READ plan NOTIFY planned)
    Q_PROPERTY(int currentBlock READ currentBlock NOTIFY planned)
    Q_PROPERTY(int points READ points NOTIFY planned)
    Q_PROPERTY(int budget READ budget NOTIFY planned)
    Q_PROPERTY(bool canSave MEMBER canSave_ NOTIFY planned)
    Q_PROPERTY(int tab MEMBER tab_ NOTIFY planned)
public:
    enum Tab { Races, Tiredness };
    Q_ENUM(Tab)

    FormPlannerScreen();

    Q_INVOKABLE void EditForm();
    Q_INVOKABLE void SwitchRaceTab(int index);
    /// Moves a block to this form, as far as the rules let it.
    Q_INVOKABLE void draw(int block, int form);
    Q_INVOKABLE void SaveNewForm();
    /// Back to the rider's card. A changed plan that isn't saved is asked about first.
    Q_INVOKABLE void leave();
    Q_INVOKABLE void CloseEditForm();

    Panel* panel() { return &formPopUpTween_; }
    Panel* unsavedPanel() { return &unsaved_; }
    QList<int> plan() const { return plan_.forms(); }
    int currentBlock() const { return manager->currentBlock; }
    int points() const { return plan_.CalculateFormPoints(); }
    int budget() const { return plan_.budget(); }

signals:
    void planned();

private:
    FormPlan plan_;
    QList<int> laid_;         // the plan as it was opened, in whole steps
    bool isChanged_ = false;  // an untouched plan is saved as it was, also where it isn't in whole steps
    bool canSave_ = true;
    int tab_ = 0;
    Panel formPopUpTween_{*this};
    Panel unsaved_{*this};
};
