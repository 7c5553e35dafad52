#pragma once

#include <QImage>
#include <QString>

/// A rider who comes towards us, dressed in a kit: "LOOK/" and the kit as `Pictures::kit` takes it. The look,
/// a whole number, decides the skin and which foot is down, so that a few of them make a bunch.
QImage kitRider(const QString& name, QSize size);
