#pragma once

#include "controls.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

class RepairableScene;
class SQLiteControl;

/// Support mends a broken career from afar: the player types the code that support gave them, and the game
/// fetches and applies the patch that waits under it. `FixPanelView` shows it. Lives in a management scene.
class SuperPatcher : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(Panel* fixPanel READ panel CONSTANT)
    Q_PROPERTY(TextValue* userCode READ code CONSTANT)
    Q_PROPERTY(bool fixResultPanel MEMBER fixResultPanel NOTIFY changed)
    Q_PROPERTY(int fixResult MEMBER fixResult NOTIFY changed)
    Q_PROPERTY(bool closeProgressBar MEMBER closeProgressBar NOTIFY changed)
    Q_PROPERTY(bool okFixButton MEMBER OkFixButton NOTIFY changed)
public:
    enum FixResult { Waiting, Fixed, NoPatch, Failed };
    Q_ENUM(FixResult)

    struct PatchItem {
        int Code = 0;      ///< the patch's number at the service
        QString UserCode;  ///< what it was asked for with
        QString FixSQL;    ///< a script for the save in play; may be empty
        /// "NO" for a script alone; "RESETSEASON1" to "RESETSEASON3"; or day and phase, as "30-6".
        QString Additional;
        int AdditionalValue = 0;  ///< 9999: go back to that day and phase
    };

    SQLiteControl* sqLite = nullptr;
    RepairableScene* manager = nullptr;  ///< set by the scene that makes this component

    QString mainPath;  ///< of the web service; empty until known
    PatchItem MyPatch;
    bool sqlOK = false;     ///< how the last script ended
    bool bugFixed = false;  ///< the last patch was applied, and the scene still shows the old career

    Panel fixPanel{*this};
    TextValue userCode;
    bool fixResultPanel = false;    ///< whether the result is shown
    int fixResult = Waiting;        ///< a FixResult
    bool closeProgressBar = false;  ///< the service is being asked
    bool OkFixButton = false;       ///< whether it can be pressed

    Q_INVOKABLE void OpenFixPanel();
    Q_INVOKABLE void SendCode();
    Q_INVOKABLE void CloseFixPanel();
    Q_INVOKABLE void CloseBugResolution();

    void GetPatch(const QString& UserCode);
    void Test() { GetPatch("Ass"); }
    /// Puts the career back to day 1 and runs the season change again from this step on.
    void AddExceptionalSeasonReset(int fixPoint);

    void start() override;

    Panel* panel() { return &fixPanel; }
    TextValue* code() { return &userCode; }

signals:
    void changed();

private:
    void GetIP();
    void ReloadScene();
    Task fetchAddress();
    Task fetchPatch(QString code);

    void apply();
    void applyScript();
    bool runScript(const QString& sql);
    void goBackToDay();
    void copySave();
    void show(FixResult result);
};
