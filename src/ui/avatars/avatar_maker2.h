#pragma once

#include "avatar_batches.h"

#include <QColor>

/// Makes up faces and draws them in T-shirts. Its face texts are short: 25 digits for the race, the colours
/// of skin and hair, the hair, the beard and 20 shapes.
class AvatarMaker2 : public AvatarBatches {
    Q_OBJECT
    Q_PROPERTY(QColor c1 READ tee NOTIFY drawn)
    Q_PROPERTY(QColor c2 READ logo NOTIFY drawn)
public:
    void wake() override;

    /// A batch. Whoever asks waits for the one before.
    Q_INVOKABLE void Data(bool miEquipo, const QColor& color1, const QColor& color2);
    Q_INVOKABLE void TakeGeneralShot(const QString& currentCyclist, const QColor& color1,
                                     const QColor& color2);

    /// A face text by chance: `raceType` 0 Caucasian, 1 Asian, 2 African. Others have no first three digits.
    Q_INVOKABLE QString GenerateFaceData(int raceType);
    Q_INVOKABLE QString GenerateCaucasian();
    Q_INVOKABLE QString GenerateAsian();
    Q_INVOKABLE QString GenerateAfrican();

    /// Like `KitColor::Parse`, with its own word in the log.
    static QColor Parse(const QString& hexstring);

    const QColor& tee() const { return c1_; }  ///< from the settings "M1" and "M2", then of the last batch
    const QColor& logo() const { return c2_; }

private:
    QString portrait(const QString& face, const QColor& tee, const QColor& logo);

    QColor c1_ = Qt::white, c2_ = Qt::black;
    int race_ = 1;  // whose eyes and lips were drawn last
};
