#pragma once

#include "component.h"
#include "panel.h"

#include <QtQml/qqmlregistration.h>

/// Covers the screen while one scene follows another, and while the game works for long. It lives through
/// all scenes under the name "LoadingUsed"; each scene's view shows it with a `LoadingCover`.
class LoadingCanvas : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The engine keeps one.")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(QString text READ text NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed)
public:
    static constexpr auto objectName = "LoadingUsed";

    Panel* panel() { return &panel_; }
    const QString& text() const { return text_; }
    double progress() const { return progress_; }

    /// Says what the game works at, by the key of the text, and how far it is: 0 to 1, −1 if nobody knows.
    /// Without a text there is only the cover.
    void tell(const QString& text, double progress = -1);

    void wake() override;

signals:
    void changed();

private:
    Panel panel_{*this};
    QString text_;
    double progress_ = -1;
};
