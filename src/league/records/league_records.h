#pragma once

#include <QString>

#include <tuple>

/// The records that game, league service and race hosts exchange. Their fields have the names that they have
/// in the service's answers; `fields` lists them for `LeagueAnswer`, which writes and reads them.

template <class Record, class Value>
struct RecordField {
    const char* name;
    Value Record::*value;
};

/// Computer teams have the codes from 1 up to this one; users' teams lie above.
inline constexpr int lastComputerTeam = 18;

/// What a league costs its players, and when something is full.
struct LeagueRules {
    static constexpr int joinPrice = 25;                    ///< tokens, for a race and for a clan
    static constexpr int clanPrice = 50;                    ///< tokens, for founding one
    static constexpr int videoTokens = 5;                   ///< that a video brings,
    static constexpr int videosADay = 10;                   ///< if it is one of the day's first
    static constexpr int mostMembers = 10;                  ///< of a clan
    static constexpr int longestName = 40;                  ///< of a user, a team or a clan
    static constexpr int longestMotto = 400;                ///< of a clan
    static constexpr int mostTeams = 10;                    ///< of users in a race
    static constexpr int fewestRiders = 5, mostRiders = 8;  ///< whom a user sends to a race
};

/// Whether the league is open.
struct LeagueState {
    int Code = 1;
    int Status = 0;   ///< 1 open, 0 closed
    QString Message;  ///< why it is closed
    int Total = 0;    ///< users
    QString MinVer;   ///< the oldest version of the game that may take part, as "1.0"

    static constexpr auto fields() {
        using It = LeagueState;
        return std::tuple{RecordField{"Code", &It::Code}, RecordField{"Status", &It::Status},
                          RecordField{"Message", &It::Message}, RecordField{"Total", &It::Total},
                          RecordField{"MinVer", &It::MinVer}};
    }
};

struct LeagueUser {
    int UserCode = 0;
    QString UserName;
    QString TeamName;
    QString Abb;
    int Clan = -1;  ///< −1: none
    QString ClanName;
    int Points = 0;
    int DailyPoints = 0;
    int WeeklyPoints = 0;
    int Maillot = 0;  ///< the jersey's pattern; its colours, like those of the shorts, are "RRGGBB"
    QString M1;
    QString M2;
    int Culotte = 0;
    QString C1;
    QString C2;
    int DBSex = 0;         ///< of the career's riders: 0 men, 1 women
    int OnlineTokens = 0;  ///< only the user himself is told, as with the next
    int VideosLeft = -1;   ///< that still pay today; −1: an older league doesn't tell
    int Races = 0;
    int RacesWon = 0;
    int Position = 0;  ///< among all users

    bool operator==(const LeagueUser&) const = default;

    static constexpr auto fields() {
        using It = LeagueUser;
        return std::tuple{RecordField{"UserCode", &It::UserCode},
                          RecordField{"UserName", &It::UserName},
                          RecordField{"TeamName", &It::TeamName},
                          RecordField{"Abb", &It::Abb},
                          RecordField{"Clan", &It::Clan},
                          RecordField{"ClanName", &It::ClanName},
                          RecordField{"Points", &It::Points},
                          RecordField{"DailyPoints", &It::DailyPoints},
                          RecordField{"WeeklyPoints", &It::WeeklyPoints},
                          RecordField{"Maillot", &It::Maillot},
                          RecordField{"M1", &It::M1},
                          RecordField{"M2", &It::M2},
                          RecordField{"Culotte", &It::Culotte},
                          RecordField{"C1", &It::C1},
                          RecordField{"C2", &It::C2},
                          RecordField{"DBSex", &It::DBSex},
                          RecordField{"OnlineTokens", &It::OnlineTokens},
                          RecordField{"VideosLeft", &It::VideosLeft},
                          RecordField{"Races", &It::Races},
                          RecordField{"RacesWon", &It::RacesWon},
                          RecordField{"Position", &It::Position}};
    }
};

struct LeagueClan {
    int ClanCode = 0;
    QString ClanName;
    QString Description;
    int Members = 0;  ///< up to 10
    int Admin = 0;    ///< a user's code
    int Position = 0;
    int Points = 0;  ///< its members' together

    bool operator==(const LeagueClan&) const = default;

    static constexpr auto fields() {
        using It = LeagueClan;
        return std::tuple{RecordField{"ClanCode", &It::ClanCode},
                          RecordField{"ClanName", &It::ClanName},
                          RecordField{"Description", &It::Description},
                          RecordField{"Members", &It::Members},
                          RecordField{"Admin", &It::Admin},
                          RecordField{"Position", &It::Position},
                          RecordField{"Points", &It::Points}};
    }
};

/// An online race: one stage. Players and hosts get the fields that concern them.
struct LeagueRace {
    int Code = 0;
    int RaceStatus = 0;
    int RaceCode = 0;
    int StageCode = 0;
    QString Teams;
    int TotalTeams = 0;     ///< of users, up to 10
    int ExecutionHour = 0;  ///< when it starts, local time
    int ExecutionMinute = 0;
    QString IP;  ///< the race host's name
    int Port = 0;
    QString Pass;  ///< empty for everybody but the host and those who ride
    int ServerID = 0;
    QString Clans;  ///< those that take part, as "12!40!"
    int Extra = 0;  ///< the world, 1 men's, 2 women's; 0: older leagues tell only the host
    QString Name;
    int Country = 0;
    QString StageProfiles;  ///< a digit for each stage, as `StageType` reads it
    int TimeLeft = 0;       ///< s until the start
    int Length = 0;         ///< km

    static constexpr auto fields() {
        using It = LeagueRace;
        return std::tuple{RecordField{"Code", &It::Code},
                          RecordField{"RaceStatus", &It::RaceStatus},
                          RecordField{"RaceCode", &It::RaceCode},
                          RecordField{"StageCode", &It::StageCode},
                          RecordField{"Teams", &It::Teams},
                          RecordField{"TotalTeams", &It::TotalTeams},
                          RecordField{"ExecutionHour", &It::ExecutionHour},
                          RecordField{"ExecutionMinute", &It::ExecutionMinute},
                          RecordField{"IP", &It::IP},
                          RecordField{"Port", &It::Port},
                          RecordField{"Pass", &It::Pass},
                          RecordField{"ServerID", &It::ServerID},
                          RecordField{"Clans", &It::Clans},
                          RecordField{"Extra", &It::Extra},
                          RecordField{"Name", &It::Name},
                          RecordField{"Country", &It::Country},
                          RecordField{"StageProfiles", &It::StageProfiles},
                          RecordField{"TimeLeft", &It::TimeLeft},
                          RecordField{"Length", &It::Length}};
    }
};

/// A user's place in a race.
struct LeagueSeat {
    int Code = 0;  ///< the race's
    int UserCode = 0;
    int RaceCode = 0;
    int StageCode = 0;
    QString IP;
    int Port = 0;
    QString Pass;
    int Playing = 0;
    QString ConnectionTime;
    QString PlayerName;
    QString TeamName;
    QString Abb;
    int Clan = -1;
    QString ClanName;
    int TimeLeft = 0;  ///< s until the start
    int Extra = 0;     ///< as in `LeagueRace`

    static constexpr auto fields() {
        using It = LeagueSeat;
        return std::tuple{RecordField{"Code", &It::Code},
                          RecordField{"UserCode", &It::UserCode},
                          RecordField{"RaceCode", &It::RaceCode},
                          RecordField{"StageCode", &It::StageCode},
                          RecordField{"IP", &It::IP},
                          RecordField{"Port", &It::Port},
                          RecordField{"Pass", &It::Pass},
                          RecordField{"Playing", &It::Playing},
                          RecordField{"ConnectionTime", &It::ConnectionTime},
                          RecordField{"PlayerName", &It::PlayerName},
                          RecordField{"TeamName", &It::TeamName},
                          RecordField{"Abb", &It::Abb},
                          RecordField{"Clan", &It::Clan},
                          RecordField{"ClanName", &It::ClanName},
                          RecordField{"TimeLeft", &It::TimeLeft},
                          RecordField{"Extra", &It::Extra}};
    }
};

/// A user who takes part in a race.
struct LeaguePlayer {
    int Code = 0;  ///< the race's
    int UserCode = 0;
    QString PlayerName;
    QString TeamName;
    QString Abb;
    int Clan = -1;
    QString ClanName;
    int AttacksLeft = 10;
    bool Online = false;
    int Points = 0;
    int RegPoints = 0;
    int MountainPoints = 0;

    static constexpr auto fields() {
        using It = LeaguePlayer;
        return std::tuple{RecordField{"Code", &It::Code},
                          RecordField{"UserCode", &It::UserCode},
                          RecordField{"PlayerName", &It::PlayerName},
                          RecordField{"TeamName", &It::TeamName},
                          RecordField{"Abb", &It::Abb},
                          RecordField{"Clan", &It::Clan},
                          RecordField{"ClanName", &It::ClanName},
                          RecordField{"AttacksLeft", &It::AttacksLeft},
                          RecordField{"Online", &It::Online},
                          RecordField{"Points", &It::Points},
                          RecordField{"RegPoints", &It::RegPoints},
                          RecordField{"MountainPoints", &It::MountainPoints}};
    }
};

/// A rider in an online race: a user's or a computer team's.
struct LeagueRider {
    int RiderCode = 0;
    int LocalRiderCode = 0;  ///< in the career that he comes from
    QString Name;
    QString Surname;
    int TeamCode = 0;  ///< a user's code, or that of a computer team
    QString TeamName;
    QString TeamAbb;
    int Mult0 = 0;  ///< how good he is downhill,
    int Mult1 = 0;  ///< gently downhill,
    int Mult2 = 0;  ///< on the flat,
    int Mult3 = 0;  ///< gently uphill,
    int Mult4 = 0;  ///< uphill
    int Mult5 = 0;  ///< and on the steepest climbs
    int Sprint = 0;
    int Mountain = 0;
    int Launcher = 0;
    int Explosiveness = 0;
    int Average = 0;
    int Spec = 0;
    int Country = 0;  ///< 0: an older league doesn't tell

    static constexpr auto fields() {
        using It = LeagueRider;
        return std::tuple{RecordField{"RiderCode", &It::RiderCode},
                          RecordField{"LocalRiderCode", &It::LocalRiderCode},
                          RecordField{"Name", &It::Name},
                          RecordField{"Surname", &It::Surname},
                          RecordField{"TeamCode", &It::TeamCode},
                          RecordField{"TeamName", &It::TeamName},
                          RecordField{"TeamAbb", &It::TeamAbb},
                          RecordField{"Mult0", &It::Mult0},
                          RecordField{"Mult1", &It::Mult1},
                          RecordField{"Mult2", &It::Mult2},
                          RecordField{"Mult3", &It::Mult3},
                          RecordField{"Mult4", &It::Mult4},
                          RecordField{"Mult5", &It::Mult5},
                          RecordField{"Sprint", &It::Sprint},
                          RecordField{"Mountain", &It::Mountain},
                          RecordField{"Launcher", &It::Launcher},
                          RecordField{"Explosiveness", &It::Explosiveness},
                          RecordField{"Average", &It::Average},
                          RecordField{"Spec", &It::Spec},
                          RecordField{"Country", &It::Country}};
    }
};

/// A program that hosts races, as the service knows it.
struct RaceMachine {
    int Code = 0;
    int Port = 0;  ///< where it has to listen

    static constexpr auto fields() {
        using It = RaceMachine;
        return std::tuple{RecordField{"Code", &It::Code}, RecordField{"Port", &It::Port}};
    }
};

/// A game world that a player shares with the others.
struct SharedWorld {
    int ID = 0;
    QString BDName;
    QString DBDescripcion;
    QString Creador;
    QString FechaSubida;          ///< when it came
    int PuntuacionAcumulada = 0;  ///< stars in all
    int NumeroVotos = 0;
    int NumeroDescargas = 0;
    int DBUserID = 0;
    int DBSex = -1;  ///< of its riders: 0 men, 1 women; −1: an older league doesn't tell

    static constexpr auto fields() {
        using It = SharedWorld;
        return std::tuple{RecordField{"ID", &It::ID},
                          RecordField{"BDName", &It::BDName},
                          RecordField{"DBDescripcion", &It::DBDescripcion},
                          RecordField{"Creador", &It::Creador},
                          RecordField{"FechaSubida", &It::FechaSubida},
                          RecordField{"PuntuacionAcumulada", &It::PuntuacionAcumulada},
                          RecordField{"NumeroVotos", &It::NumeroVotos},
                          RecordField{"NumeroDescargas", &It::NumeroDescargas},
                          RecordField{"DBUserID", &It::DBUserID},
                          RecordField{"DBSex", &It::DBSex}};
    }
};

/// Under which a player shares worlds.
struct SharingAccount {
    int UserID = 0;  ///< a secret: whoever knows it can replace the player's worlds
    int DatabaseCount = 0;
    QString UserName;

    static constexpr auto fields() {
        using It = SharingAccount;
        return std::tuple{RecordField{"UserID", &It::UserID},
                          RecordField{"DatabaseCount", &It::DatabaseCount},
                          RecordField{"UserName", &It::UserName}};
    }
};
