#pragma once

#include "component.h"

#include <QQmlEngine>

// Small things that help to look at the game while it is built.

/// The display's smoothed frame time and rate. `FrameRate` shows it.
class FPS : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString dataLabel READ dataLabel NOTIFY changed)
public:
    QString dataLabel() const;

    /// A frame came `seconds` after the last one.
    Q_INVOKABLE void frame(double seconds);

signals:
    void changed();

private:
    double deltaTime_ = 0;  // s
};

/// Takes the trees out of a scene and puts them back.
class Ocultar : public Component {
    Q_OBJECT
    Q_PROPERTY(bool activado READ activado NOTIFY changed)
public:
    Component* arboles = nullptr;

    bool activado() const { return activado_; }
    Q_INVOKABLE void OcultarArboles();

signals:
    void changed();

private:
    bool activado_ = true;
};

/// Buttons that jump to the first scene, the choice of a career and the management.
class cambioescena : public Component {
    Q_OBJECT
public:
    Q_INVOKABLE void ChangeScene();
    Q_INVOKABLE void ChangeScene2();
    Q_INVOKABLE void ChangeScene3();
};

/// A button that starts the game anew.
class ReloadScene : public Component {
    Q_OBJECT
public:
    Q_INVOKABLE void Reload();
};

/// Measures how long the change to another scene takes: the first scene's half.
class SC1 : public Component {
    Q_OBJECT
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
public:
    QString message;

    void start() override;
    Q_INVOKABLE void ToSecond();

signals:
    void changed();
};

/// The second scene's half.
class SC2 : public Component {
    Q_OBJECT
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
public:
    QString message;

    void start() override;
    Q_INVOKABLE void ToExit();

signals:
    void changed();
};
