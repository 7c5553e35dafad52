#pragma once

#include "career_case.h"
#include "preferences.h"
#include "rewarded_video.h"
#include "training_camp_screen.h"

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

    /// A coach who earns 3000 a day, and nobody else.
    void employCoach(int days) {
        run(QString("DELETE FROM Trainer; INSERT INTO Trainer VALUES"
                    " (57, 'Ane', 'Ruiz', 40, 1, 80, 1, 0, 0, 0, 0, %1, %2, 3000, 1)")
                .arg(team)
                .arg(days));
    }
    /// A camp for one rider with the coach 57, ready to start.
    TrainingCampScreen& planCamp() {
        auto& camp = career->screen<TrainingCampScreen>();
        camp.OpenTrainingCamp();
        camp.LoadSelectedCamp(5);
        camp.SelectTrainerForCamp(57);
        camp.OpenTrainingCampSquad();
        camp.SelectCampRider(0);
        camp.AcceptRidersForCamp();
        return camp;
    }

    const int team = career->UserData.TeamCode;
};
