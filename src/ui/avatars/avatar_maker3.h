#pragma once

#include "avatar_batches.h"
#include "portrait_painter.h"

/// Draws women with men's hair, from the usual face texts: the head in batches, from head to foot alone.
class AvatarMaker3 : public AvatarBatches {
    Q_OBJECT
public:
    bool locked = false;  ///< somebody is being drawn; others wait for their turn

    /// A batch: the jersey's pattern in `color1`, on `color2`.
    Q_INVOKABLE void Data(bool miEquipo, const QColor& color1, const QColor& color2, int maillot);
    /// With a beard, if the face text has one. The second colours are the patterns'; an unknown one is the
    /// first.
    Q_INVOKABLE void TakeGeneralShot(const QString& currentCyclist, const QColor& mallot1,
                                     const QColor& mallot2, const QColor& cullote1, const QColor& cullote2,
                                     int tipoMallot, int tipoCullote);
    /// Somebody to test with.
    Q_INVOKABLE void Go();
    Q_INVOKABLE void Reload();

private:
    Task batch(bool miEquipo, KitLook kit);
    Task single(QString face, KitLook kit, int shorts, QColor shorts1, QColor shorts2);
    FaceLook look(const QString& face, const KitLook& kit, Styles styles);

    QString known_ = QString(27, '1');  // the last face of a known race
};
