#pragma once

#include "hub_screen.h"
#include "on_screen_debug.h"
#include "super_patcher.h"

/// A skill, and how much it counts for a speciality.
struct CountingSkill {
    Q_GADGET
    QML_VALUE_TYPE(countingSkill)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double weight MEMBER weight)
public:
    QString name;       ///< a word key
    double weight = 0;  ///< percent of what counts most
    bool operator==(const CountingSkill&) const = default;
};

/// Help by subjects, and what each speciality of a rider is good for.
class HelpScreen : public HubScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its panel")
    Q_PROPERTY(Panel* helpPanel READ helpPanel CONSTANT)
    Q_PROPERTY(int tab MEMBER tab_ NOTIFY turned)
    Q_PROPERTY(int speciality MEMBER speciality_ NOTIFY turned)
    Q_PROPERTY(QList<CountingSkill> skills READ skills NOTIFY turned)
    Q_PROPERTY(bool hasConsole MEMBER hasConsole CONSTANT)
    Q_PROPERTY(Panel* consolePanel READ consolePanel CONSTANT)
    Q_PROPERTY(SuperPatcher* repair MEMBER repair_ CONSTANT)
    Q_PROPERTY(OnScreenDebug* debug MEMBER debug_ CONSTANT)  ///< null but in developers' builds
public:
#ifdef NDEBUG
    bool hasConsole = false;
#else
    bool hasConsole = true;
#endif

    void wake() override;

    Q_INVOKABLE void OpenHelp(int tab);
    Q_INVOKABLE void OpenTab(int tab);
    Q_INVOKABLE void SwitchSpec(int speciality);  ///< from 1

    /// Runs an operation of the hub or of one of its screens by its name, half a second later; "ChangeScene",
    /// "ChangeScene2" and "Reload" lead to other scenes, "Exit" ends the game. Only those without arguments.
    /// In developers' builds only.
    Q_INVOKABLE void EjecutarInstruccion(const QString& operation);

    int tab() const { return tab_; }
    int speciality() const { return speciality_; }
    /// The three that count most for the speciality.
    QList<CountingSkill> skills() const;
    Panel* helpPanel() { return &helpPanel_; }
    Panel* consolePanel() { return &consolePanel_; }

signals:
    void turned();

private:
    void runInstruction();

    SuperPatcher* repair_ = nullptr;
    OnScreenDebug* debug_ = nullptr;
    int tab_ = 0;
    int speciality_ = 1;
    QByteArray instruction_;
    Panel helpPanel_{*this};
    Panel consolePanel_{*this};
};
