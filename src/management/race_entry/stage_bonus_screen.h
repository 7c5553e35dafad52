#pragma once

#include "race_entry_screen.h"

/// A rider whom a bonus helps.
struct BonusGain {
    Q_GADGET
    QML_VALUE_TYPE(bonusGain)
    Q_PROPERTY(int bonus MEMBER bonus)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int before MEMBER before)
    Q_PROPERTY(int after MEMBER after)
public:
    int bonus = 0;
    QString portrait;
    int before = 0;  ///< what the bonus raises
    int after = 0;
    bool operator==(const BonusGain&) const = default;
};

/// The last page on the way to the start: the bonus for the stage, and the start.
class StageBonusScreen : public EntryStep {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<int> drawn MEMBER drawn_ NOTIFY changed)
    Q_PROPERTY(QStringList effects READ effects NOTIFY changed)
    Q_PROPERTY(QList<BonusGain> gains MEMBER gains_ NOTIFY changed)
    Q_PROPERTY(int bonus MEMBER bonus_ NOTIFY changed)
    Q_PROPERTY(int doublePrice READ doublePrice CONSTANT)
    Q_PROPERTY(int tokensForBoth READ tokensForBoth CONSTANT)
    Q_PROPERTY(bool isStarting MEMBER isStarting_ NOTIFY changed)
public:
    enum Choice { first, second, both };

    void wake() override;
    /// Draws the two bonuses of the stage.
    void LoadBonus();
    /// Proposes the one that helps the line-up more, unless the player has chosen already.
    void OpenBonus();
    /// A `Choice`. Both together cost tokens at the start.
    Q_INVOKABLE void SelectBonus(int choice);

    Q_INVOKABLE void StartRace();        ///< to ride it
    Q_INVOKABLE void StartSimulation();  ///< to have it ridden at once

    QStringList effects() const;  ///< of the two drawn ones
    int doublePrice() const;      ///< tokens
    int tokensForBoth() const;    ///< that the player must have

signals:
    void changed();

private:
    void choose(Choice choice);
    Choice better() const;
    Price costOf(int choice) const;  // at the start
    void begin(const std::function<void()>& ride);
    void DelayedStartSimulation();

    QList<int> drawn_;
    QList<BonusGain> gains_;  // of the riders whom each of them helps most
    int bonus_ = first;
    bool isOwnChoice_ = false;
    bool isStarting_ = false;
};
