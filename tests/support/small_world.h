#pragma once

#include "database.h"

#include <QTemporaryDir>

#include <map>

/// A game world for one test: a save slot's database with nothing in it but what every save has (accounts,
/// training slots, milestones), and the catalogue. Say only what matters to the test:
///
///     SmallWorld world;
///     const int club = world.addTeam({.isPlayer = true, .riders = 9});
///     const int race = world.addRace({.stages = 5, .startDate = 12});
///     InWorld<RaceRegistration> registration(world);
///     registration.PreRegisterInRace(world.db, club, 1, 1, race);
///     EXPECT_EQ(world.value("SELECT count(*) FROM RaceRegister"), 1);
class SmallWorld {
public:
    SmallWorld();

    struct NewTeam {
        int code = 0;  ///< 0: the next free one
        int category = 1;
        int level = 70;
        bool isPlayer = false;
        int riders = 0;  ///< so many riders with the defaults below
    };
    struct NewRider {
        int code = 0;
        int team = 1000;
        int speciality = 9;
        double average = 70;
        double skill = 70;  ///< each of the ten
        int age = 25;
        int status = 0;
        int role = 3;
        int seasons = 2;
        int salary = 72000;
        QString name = "Ana";
        QString surname = "Ruiz";
    };
    struct NewRace {
        int code = 0;
        int category = 1;
        int stages = 1;
        int style = 1;
        int startDate = 10;
        int state = 0;
        QString name = "Vuelta";
    };
    // They give the code.
    int addTeam(const NewTeam& team);
    int addRider(const NewRider& rider);
    int addRace(const NewRace& race);
    void addRoads(int race);  ///< 5 km for each stage
    void fillDivisions();     ///< with teams of one rider, until races have enough

    /// Adds a row; the columns not named get 0, the empty text, or a key of the database's choice.
    int add(const QString& table, const std::map<QString, SqlValue>& values);

    void run(const QString& sql);
    int value(const QString& sql) const;
    double real(const QString& sql) const;
    QString text(const QString& sql) const;

private:
    QTemporaryDir folder_;

public:
    const QString folder;
    const QString db;         ///< save slot 1
    const QString catalogue;  ///< Main.DB, with free slots 1 to 4 and one in use: 1, season 1, day 1
};

/// A part of the database component, set up for a world.
template <class Part>
class InWorld : public Part {
public:
    explicit InWorld(const SmallWorld& world) {
        this->paths[0] = world.db;
        this->mainDBPath = world.catalogue;
        this->saveFolder = world.folder;
        this->nextDay = 2;
        this->currentSeason = 1;
    }
};

/// Nothing if there is no such file.
QByteArray contentOf(const QString& path);
