#pragma once

#include "league_runner.h"
#include "race_duration.h"

#include <array>

/// A time trial of the league: everybody starts at once and rides alone.
class ContrarrelojInstance : public LeagueRunner {
public:
    using LeagueRunner::LeagueRunner;

    struct CyclistStatus {
        int Codigo = 0, CodigoEquipo = 0;
        float Position = 0, OldPosition = 0;  ///< m
        float Speed = 0;                      ///< m/s
        float Condicion = 0;
        float Esfuerzo = 0.8F;
        float MultFatiga = 1;
        std::array<float, 6> MultAtributos = {};  ///< percent, by slope
        int pendiente = 0;                        ///< percent
        double TotalTime = 0;                     ///< s
        int OrderStatus = 0;                      ///< an OnlineOrder
    };

    void EndOfRace() override;
    int startSpeed() const override { return timeTrialSpeed; }
    const std::vector<CyclistStatus>& cyclistStatus() const { return cyclistStatus_; }

private:
    Task ReadRace() override;
    void ride() override;
    void repeat(const QStringList&) override {}  // nobody gives orders here
    std::vector<PublishedRider> riders() const override;
    std::vector<PublishedGroup> groups() const override;
    QByteArray runningStatus() const override;

    void Recalculate(int seconds);
    void FinishRace();
    float raceDistance() const { return 500 * static_cast<float>(stage_.raceData.size() - 1); }  ///< m

    std::vector<CyclistStatus> cyclistStatus_;  ///< whoever is furthest or was faster comes first
};

/// A rider on the morning of a time trial.
ContrarrelojInstance::CyclistStatus preparedTrialRider(const CyclistData& data, int dia, Random& chance);
/// Gives him his speed for the road that he is on, and takes from his condition what he has ridden.
void calculateSpeed(ContrarrelojInstance::CyclistStatus& rider);
