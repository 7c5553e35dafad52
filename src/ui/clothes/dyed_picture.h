#pragma once

#include <QImage>
#include <QString>

/// Draws a picture in ever new colours, fast enough to follow a finger. `paint` draws it slowly from a name
/// such as "3/e4032e/ffffff", in which the parts of six digits are colours; each of them must only add to the
/// picture, the stronger the brighter it is. What each one adds is kept for the next time.
QImage dyedPicture(QImage (*paint)(const QString& name, QSize size), const QString& name, QSize size);
