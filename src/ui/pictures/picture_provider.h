#pragma once

#include <QQuickImageProvider>

/// Gives QML the game's pictures: "image://assets/UI/Flags/12". An Image that doesn't say its `sourceSize`
/// gets a large one.
class PictureProvider : public QQuickImageProvider {
public:
    PictureProvider();

    QImage requestImage(const QString& path, QSize* size, const QSize& wanted) override;
};
