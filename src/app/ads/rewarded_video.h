#pragma once

#include "panel.h"

#include <QtQml/qqmlregistration.h>

/// A video that a player watches for a reward. No service is connected yet: in its place stands a panel that
/// says so, with a clock, and that can be left early. After one that was watched to its end, the next one
/// takes a while to be ready, in all scenes and also after the game was closed. Lives in each scene that
/// offers videos.
class RewardedVideo : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(Panel* excuse READ excusePanel CONSTANT)
    Q_PROPERTY(int secondsLeft MEMBER secondsLeft_ NOTIFY ticked)
    Q_PROPERTY(int sponsor MEMBER sponsor_ NOTIFY ticked)
    Q_PROPERTY(int length READ fullLength CONSTANT)
    Q_PROPERTY(QString timeLeft READ timeLeft NOTIFY waited)
public:
    enum class Result { failed, skipped, finished };

    static constexpr int length = 3;                ///< seconds
    static constexpr int excuseTime = 3;            ///< seconds that the player reads why there is no video
    static constexpr int pause = 180;               ///< seconds until the next one is ready
    static constexpr auto nextVideo = "NextVideo";  ///< preference: when, in seconds of the device's clock

    bool hasVideo = true;    ///< the service has one to show
    bool breaksOff = false;  ///< it fails halfway

    bool isReady() const { return hasVideo && !panel_.isVisible() && secondsToNext() == 0; }
    /// Tells `ended` once, in a later frame.
    void show(std::function<void(Result)> ended);
    Q_INVOKABLE void skip();
    void excuse();  ///< tells the player that there is no video

    Panel* panel() { return &panel_; }
    Panel* excusePanel() { return &excuse_; }
    int fullLength() const { return length; }
    QString timeLeft() const;  ///< until the next one is ready, as "2:35"; empty if it is

    void wake() override;

signals:
    void ticked();
    void waited();

private:
    int secondsToNext() const;
    void countDown();
    void tick();
    void end(Result result);
    void closeExcuse() { excuse_.close(); }

    Panel panel_{*this};
    Panel excuse_{*this};
    std::function<void(Result)> ended_;
    int secondsLeft_ = 0;
    int sponsor_ = 1;  ///< whose name is shown
};
