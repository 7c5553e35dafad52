#pragma once

#include "race_entry_screen.h"

/// The last page on the way to the start: the bonus for the stage, and the start.
class StageBonusScreen : public EntryStep {
    Q_OBJECT
    Q_PROPERTY(QList<int> drawn MEMBER drawn_ NOTIFY changed)
    Q_PROPERTY(QStringList effects READ effects NOTIFY changed)
    Q_PROPERTY(int bonus MEMBER bonus_ NOTIFY changed)
    Q_PROPERTY(int doublePrice READ doublePrice CONSTANT)
    Q_PROPERTY(bool canRide READ canRide NOTIFY changed)
    Q_PROPERTY(bool isStarting MEMBER isStarting_ NOTIFY changed)
public:
    enum Choice { first, second, both };

    void wake() override;
    /// Draws the two bonuses of the stage and chooses the first one.
    void LoadBonus();
    /// A `Choice`. Both together cost tokens at the start.
    Q_INVOKABLE void SelectBonus(int choice);

    Q_INVOKABLE void StartRace();        ///< to ride it
    Q_INVOKABLE void StartSimulation();  ///< to have it ridden at once

    QStringList effects() const;  ///< of the two drawn ones
    int doublePrice() const;
    bool canRide() const;  ///< whether the game has the scene for it

signals:
    void changed();

private:
    bool begin();
    bool storeStart();
    void DelayedStartSimulation();

    QList<int> drawn_;
    int bonus_ = first;
    bool isStarting_ = false;
};
