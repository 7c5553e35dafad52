#pragma once

#include <QImage>
#include <QString>

/// A rider who comes towards us: "PLACE/FACE/SEX/AGE/" and the kit as `Pictures::kit` takes it. The face is
/// the text that a rider has. His place in the bunch decides which foot is down.
QImage kitRider(const QString& name, QSize size);

/// His head alone, "FACE/SEX/AGE", which stays as it is while the kit changes its colours.
QImage ridersHead(const QString& name, QSize size);
