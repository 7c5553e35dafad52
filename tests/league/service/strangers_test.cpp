#include "league_case.h"
#include "random.h"

#include <QUrl>

class LeagueStrangers : public LeagueCase {
protected:
    /// Everything that belongs to a user and to the league's races, as text.
    QString stateOf(int user) {
        const QString own = QString::number(user);
        QString state;
        for (const QString& question :
             {"SELECT * FROM Users WHERE UserCode = " + own, "SELECT * FROM Clans WHERE Admin = " + own,
              "SELECT * FROM Seats WHERE UserCode = " + own, "SELECT * FROM Riders WHERE UserCode = " + own,
              QString("SELECT * FROM Races ORDER BY Code"), QString("SELECT * FROM Machines ORDER BY Code"),
              QString("SELECT * FROM Accounts"), QString("SELECT ID, UserID, BDName FROM Databases")}) {
            for (const LeagueRow& row : service_->league().tables.rows(question))
                state += row.joined() + '\n';
        }
        return state;
    }
};
ON_BOTH_TABLES(LeagueStrangers);

// Every operation, asked for in the name of a user and of the race host by somebody who is neither, with
// values that are right, missing or wrong.
TEST_P(LeagueStrangers, ChangeNothingOfOthersHoweverTheyAsk) {
    const LeagueRace race = startHost()[0];
    const int ana = newUser("ana");
    give(ana, "OnlineTokens", 1000);
    askAs(ana, "CreateClan?clanName=First&description=We ride");
    join(race, ana);
    service_->league().tables.run("INSERT INTO Accounts (UserID, UserName) VALUES (12345, 'Ana')");
    const int eva = newUser("eva");
    const QString before = stateOf(ana);
    ASSERT_GT(before.count('\n'), 24 + 4);

    const QString identity = "&user=ana&Password=eva&LoginType=1";
    const QString runners = QString("Division=1&Grupo=%1&Carrera=%2&Etapa=%3&CodigoCarrera=%2&Codigo=%2")
                                .arg(race.Code)
                                .arg(race.RaceCode)
                                .arg(race.StageCode);
    const QStringList requests = {
        "GetServerData?Server=1",
        "UserCheck?Mail=ana&Pass=eva&Type=1",
        "RegisterTeam?Mail=ana&Pass=eva&type=1&userName=Eva&teamName=Evil&abb=EVI",
        "EditBasicData?userCode=101&userName=Evil&teamName=Evil&abb=EVI" + identity,
        "ActualizarEquipacionYSexo?PlayerCode=101&Maillot=1&M1=000000&M2=000000&Culotte=1&C1=000000&C2="
        "000000&DBSex=1",
        "GetTokens?UserCode=101",
        "SumarTokenOnline?UserCode=101",
        "GetPatch?UserCode=x",
        "PositionAndTotalUsers?UserCode=101",
        "GetServerTop10?",
        "GetClanClassification?ClanCode=1",
        "FindUser?query=a&user=True",
        "otherUserBasicData?userCode=101",
        "ListClas?Usercode=101",
        "ListClasWeek?Usercode=101",
        "GetClanStats?clanCode=1",
        "GetClanBasic?clanCode=1",
        "OpenClan?Clan=1",
        "FindClan?query=f",
        "ListTopClan?count=25",
        "JoinClan?userCode=101&clanCode=1" + identity,
        "LeaveClan?userCode=101&clan=1" + identity,
        "KickFromClan?userCode=101&userTokick=101&clan=1" + identity,
        "CreateClan?userCode=101&clanName=Evil&description=Evil" + identity,
        "GetNextRaces?UserCode=101&Debug=1",
        "ObtainRegisteredRaceData?UserCode=101",
        QString("GetBasicPlayers?RaceCode=%1&StageCode=%2&Port=7777&Pass=")
            .arg(race.RaceCode)
            .arg(race.StageCode),
        QString("GetRaceRiders?RaceCode=%1&StageCode=%2&Port=7777&Pass=")
            .arg(race.RaceCode)
            .arg(race.StageCode),
        QString("ConnectPlayer?PlayerCode=101&Clan=1&Code=%1").arg(race.Code + 2),
        ridersFor(race, ana, 5, 100),
        "ObtenerPodio?Cod1=1001&Cod2=1002&Cod3=1003",
        "StartMachine?MachineName=MA-12:1:0",
        "GenerateRaces?Code=1&Port=1&Pass=evil",
        "GetRace?",
        "GetCyclists?" + runners,
        "ObtenerInformacionCarreraCompleta?" + runners,
        "GetRaceInfo?" + runners,
        "ObtenerMultiplicadorGeneralEquipos?" + runners,
        "ObtenerTodasEstrategiasDeCarrera?" + runners,
        "InsertarClasificacion?Clasificacion=1001-1-1-1&" + runners,
        "CerrarCarrera?" + runners,
        "CerrarCarreraTotal?" + runners,
        "MyUser?UserCode=1",
        "GetMyDBs?UserCode=1",
        "DBforDownload21?",
        "GetFileInBiteArray21?Code=1",
        "Rate21?Name=a&User=Ana&Desc=b&Stars=5",
        "NoSuchThing?a=b",
    };
    const QStringList oddities = {"",
                                  "0",
                                  "-1",
                                  "102",
                                  "99999999999",
                                  "1e3",
                                  "' OR ''='",
                                  "%",
                                  "!",
                                  "1!1!1!1!1",
                                  "\"]}",
                                  "\\",
                                  "NULL",
                                  "bea",
                                  "\x01",
                                  "true",
                                  "ñ\n",
                                  "2147483647",
                                  "-2147483648",
                                  "1001",
                                  QString(3000, 'x'),
                                  QString(QChar(0xD800))};
    SeededRandom random(7);
    for (int i = 0; i < 10'000; ++i) {
        const QString& request = requests[i % requests.size()];
        QStringList values = request.section('?', 1).split('&', Qt::SkipEmptyParts);
        // The first round is asked as it stands, later ones with one or two faults.
        for (int faults = i < requests.size() ? 0 : random.between(1, 2); faults > 0 && !values.isEmpty();
             --faults) {
            const int which = random.below(static_cast<int>(values.size()));
            if (random.between(0, 3) == 0) {
                values.removeAt(which);
            } else {
                values[which] =
                    values[which].section('=', 0, 0) + '=' + QUrl::toPercentEncoding(random.oneOf(oddities));
            }
        }
        const HttpAnswer answer = send(request.section('?', 0, 0) + '?' + values.join('&'),
                                       random.between(0, 1) ? eva : 0, "192.0.2.7");
        ASSERT_TRUE(answer.status == 200 || answer.status == 404) << values.join('&').toStdString();
        pass(i % 100 == 0 ? 1 : 0);
    }
    EXPECT_EQ(stateOf(ana).toStdString(), before.toStdString());
}
