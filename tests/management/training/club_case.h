#pragma once

#include "career_case.h"
#include "preferences.h"
#include "rewarded_video.h"

/// A career whose money is counted.
class ClubCase : public CareerCase {
protected:
    int season(int account) {
        return value(QString("SELECT Temporada FROM Finanzas WHERE Indice = %1").arg(account)).toInt();
    }
    int tokens() { return season(17); }
    int milestone(int code) {
        return value(QString("SELECT VecesConseguido FROM Hitos WHERE Hito = %1").arg(code)).toInt();
    }
    double skill(int rider, const QString& name) {
        return value(QString("SELECT %1 FROM RiderStats WHERE RiderCode = %2").arg(name).arg(rider))
            .toText()
            .toDouble();
    }
    void setTokens(int number) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(number));
        career->LoadFinancesHome(true);
    }
    /// To its end, and the next one is ready at once.
    void watchVideo() {
        engine.advance(6);
        engine.preferences().remove(RewardedVideo::nextVideo);
    }

    const int team = career->UserData.TeamCode;
};
