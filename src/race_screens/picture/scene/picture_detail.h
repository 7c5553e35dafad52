#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

#include <vector>

/// Measures the frames, and leaves things out of the picture while they take too long.
class PictureDetail : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int smoothing READ smoothing NOTIFY changed)  ///< of edges: 2 by samples, 1 afterwards, 0 none
    Q_PROPERTY(int shadows READ shadows NOTIFY changed)      ///< 2 fine, 1 coarse, 0 none
    Q_PROPERTY(qreal scale READ scale NOTIFY changed)        ///< of the picture's size in pixels
    Q_PROPERTY(
        bool suits READ suits NOTIFY changed)  ///< the machine keeps up, or nothing more can be left out

public:
    using QObject::QObject;

    int level() const { return level_; }  ///< 0: nothing is left out
    int smoothing() const;
    int shadows() const;
    qreal scale() const;
    float grassSight() const;  ///< 1: as far as grass should be seen
    float sight() const;       ///< the same for trees and people

    bool suits() const { return suits_; }

    void measure(float milliseconds);  ///< since the frame before
    void fix(int level);               ///< for good

signals:
    void changed();

private:
    int level_ = 1;
    bool isFixed_ = false, suits_ = false;
    std::vector<float> recent_;  // ms
    int warmUp_ = 12;            // frames that don't count: shaders are compiled, pictures loaded

    // In rounds of some frames
    static constexpr int shortPatience = 6;
    int patience_ = shortPatience;   // so many fast ones before more is tried
    int fastOnes_ = 0, rounds_ = 0;  // in a row; all since the latest change
    bool hasTriedMore_ = false;
};
