#pragma once

#include "component.h"
#include "import_writers.h"

#include <QJsonArray>
#include <QUrl>

/// Copies game data from the old data service into the database that `sqLite` names. It begins with its
/// scene, and is ready when `outcome` is set.
class MegaShitVolcator : public Component {
    Q_OBJECT
public:
    enum class Import { points, teams, riders };

    Import what = Import::points;  ///< `points`: of the first race
    QUrl service;
    ImportWriters* sqLite = nullptr;

    int curr = 0;  ///< the race whose turn it is; they come every 12 s

    struct Outcome {
        int rows = 0;     ///< that the service has sent
        int refused = 0;  ///< that could not be stored
        QString failure;  ///< why there were none
    };
    std::optional<Outcome> outcome;

    void Volcatorum();

    void start() override;

private:
    Task importAll();
    Task ReadRaceData();
    Task readTeamData();
    Task readRiderData();
    Task download(QString path);
    void stored(bool isStored);

    QJsonArray document_;
    Outcome soFar_;
};
