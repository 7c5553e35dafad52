/*
 * Runs the batches that rewrite a world database and checks the riders, teams and points they
 * leave behind. The WorldBatches tests mostly call runBatches on a temporary copy of the packaged
 * Default.DB, while a small HTTP server on this machine answers the import batches. The
 * RiderBatches tests call single methods on a small world with chosen riders, and where chance
 * matters they script the random numbers, so that each result can be worked out by hand. Comparing
 * the text of riders() before and after a run shows whether a batch has changed anything.
 */
#include "world_batches.h"

#include "begun_career.h"
#include "failure.h"
#include "foreign_world.h"
#include "log.h"
#include "played_seasons.h"
#include "random.h"
#include "rider_batches.h"
#include "skills.h"
#include "small_world.h"
#include "sqlite_control.h"

#include <QFile>
#include <QTcpServer>
#include <QTcpSocket>

#include <gtest/gtest.h>

namespace {

/// A copy of the men's world that the game ships with.
class ShippedWorld {
public:
    ShippedWorld() { EXPECT_TRUE(QFile::copy(PACKAGE_FOLDER "/Default.DB", path)); }

    /// All that the batches write.
    QString riders() const {
        // Opens a connection for this one query, so none stays open while a batch works on the
        // file. The inner joins drop a rider who lacks his row in RiderStats or RiderContract, so
        // losing such a row changes the text too.
        return Connection("URI=file:" + path)
            .value(
                "SELECT group_concat(json_array(Average, AveragePot, Spec, Salary, Bonuses, Resistencia,"
                " ResistenciaPot, Llano, LlanoPot, Sprint, SprintPot, Explosividad, ExplosividadPot))"
                " FROM Rider INNER JOIN RiderStats USING (RiderCode)"
                " INNER JOIN RiderContract USING (RiderCode)")
            .toText();
    }
    int value(const QString& sql) const { return Connection("URI=file:" + path).value(sql).toInt(); }
    void run(const QString& sql) { Connection("URI=file:" + path).run(sql); }

private:
    QTemporaryDir folder_;
    LogCapture log_;

public:
    // Has to stand below folder_: members are initialised in the order of their declaration, and
    // this one is made from the folder. The constructor body, which copies to it, runs after all
    // of them.
    const QString path = folder_.filePath("World.DB");
};

/// The old data service, which speaks plain HTTP.
class OldService {
public:
    /// `riders`: the answer to who asks for these, if it is another one.
    explicit OldService(const QByteArray& otherwise, const QByteArray& riders = {}) {
        // Without a port the system picks a free one, which address() reads back, so several
        // services can live side by side.
        server_.listen(QHostAddress::LocalHost);
        // The lambdas copy both answers because they run long after the constructor's arguments
        // are gone. They run only while this thread handles events, which has to happen inside
        // runBatches, as the tests start no event loop themselves.
        QObject::connect(&server_, &QTcpServer::newConnection, &server_, [=, this] {
            QTcpSocket* caller = server_.nextPendingConnection();
            QObject::connect(caller, &QTcpSocket::readyRead, caller, [=, this] {
                // The second word of a request line such as "GET /path HTTP/1.1" is the path.
                // Paths of later requests are appended without a separator, which is why both the
                // choice of the answer and one of the tests look at the end only.
                asked += caller->readAll().split(' ').value(1);
                const QByteArray answer =
                    !riders.isEmpty() && asked.endsWith("RiderData") ? riders : otherwise;
                caller->write("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: " +
                              QByteArray::number(answer.size()) + "\r\n\r\n" + answer);
                // Closes only after the pending bytes have been written, so the answer isn't cut
                // short.
                caller->disconnectFromHost();
            });
        });
    }
    QUrl address() const { return QUrl(QString("http://localhost:%1").arg(server_.serverPort())); }

    // Declared ahead of server_ and therefore destroyed after it: the sockets belong to the
    // server, and their lambdas append here.
    QByteArray asked;

private:
    QTcpServer server_;
};

}  // namespace

TEST(WorldBatches, DoTheSameTwiceInARow) {
    for (const auto* batch : {"averages", "ratings", "skills", "repair", "specialities"}) {
        const ShippedWorld world;
        const QString before = world.riders();
        runBatches({{batch}, world.path});
        const QString once = world.riders();
        // A batch that did nothing at all would also give the same result twice, so the first run
        // has to show an effect.
        EXPECT_NE(once, before) << batch;
        runBatches({{batch}, world.path});
        EXPECT_EQ(world.riders(), once) << batch;
    }
}

TEST(WorldBatches, RescaleAWorldOnceUnlessItsSkillsAreNew) {
    const ShippedWorld world;
    runBatches({{"skills", "rescale"}, world.path});
    const QString rescaled = world.riders();
    importWorld(world.path, world.path);  // as the game does when it opens a player's world
    // The import must not wipe out the knowledge that this world is rescaled already. Rescaling
    // alone is refused then, and the refusal leaves the riders as they were; with the skills
    // computed anew in the same run it is allowed again.
    EXPECT_THROW(runBatches({{"rescale"}, world.path}), Failure);
    EXPECT_EQ(world.riders(), rescaled);
    runBatches({{"skills", "rescale"}, world.path});

    // Here the import comes between the two batches. It must not count as a rescale, nor may the
    // split change any number, those drawn by chance included.
    const ShippedWorld other;
    runBatches({{"skills"}, other.path});
    importWorld(other.path, other.path);
    runBatches({{"rescale"}, other.path});
    EXPECT_EQ(other.riders(), rescaled) << "in two runs as in one";
}

// Ñapas fills DiscardedCodes, the list of riders whom Multiñapa leaves alone, as
// RescaleWithALittleChance shows with rider 4.
TEST(RiderBatches, SpareWhoeverWasOnTheNewScaleAlready) {
    const LogCapture log;
    SmallWorld world;
    InWorld<RiderBatches> batches(world);
    batches.defaultDBPath = world.db;
    batches.Ñapas();
    EXPECT_EQ(batches.DiscardedCodes.size(), 101);
    // Takes the entries at the indexes 13 to 16. A code lost or added ahead of them shifts this
    // window, even if the size comes out right again.
    EXPECT_EQ(batches.DiscardedCodes.mid(13, 4), QList<int>({788, 796, 782, 786}));
    EXPECT_FALSE(batches.DiscardedCodes.contains(802)) << "the table doesn't know him either";
}

TEST(WorldBatches, LeaveTheWorldAsItWasWhenOneFails) {
    const ShippedWorld world;
    const QString before = world.riders();
    // Whether the unknown name is noticed before or after the skills are computed, nothing of the
    // run may remain.
    EXPECT_THROW(runBatches({{"skills", "nonsense"}, world.path}), Failure);
    EXPECT_EQ(world.riders(), before);
    // No journal or working copy may be left beside the world either.
    EXPECT_EQ(QFileInfo(world.path).dir().entryList(QDir::Files), QStringList("World.DB"));
}

TEST(WorldBatches, SpareTheGamesOwnWorlds) {
    // A world inside the package folder is refused unless the last argument allows it. That
    // argument doesn't help a file that isn't there.
    EXPECT_THROW(checkWorld(PACKAGE_FOLDER "/Default.DB", PACKAGE_FOLDER, false), Failure);
    EXPECT_NO_THROW(checkWorld(PACKAGE_FOLDER "/Default.DB", PACKAGE_FOLDER, true));
    EXPECT_THROW(checkWorld(PACKAGE_FOLDER "/Missing.DB", PACKAGE_FOLDER, true), Failure);
}

// The service tells of a rider little more than his abilities.
TEST(WorldBatches, ImportTeamsThatPlayOn) {
    ShippedWorld world;
    // Takes out one of the 40 teams with its riders, so that the answer below brings back number 7
    // and adds a new number, 41.
    world.run("DELETE FROM Rider WHERE TeamCode = 7; DELETE FROM Team WHERE TeamCode = 7");
    QByteArray riders;
    // Makes 24 riders for each team: 5000 to 5023 for team 7 and 5024 to 5047 for team 41. The
    // list travels as a JSON text inside a JSON string, hence the backslashes that the raw strings
    // keep.
    for (int code = 5000; code < 5048; ++code) {
        riders +=
            QString(
                R"({\"IdRider\":%1,\"Name\":\"Rider\",\"SurName\":\"No %1\",\"TeamCode\":%2,\"Country\":61,)"
                R"(\"Age\":25,\"mediaPro\":68,)")
                .arg(code)
                .arg(code < 5024 ? 7 : 41)
                .toUtf8();
        for (const Skill& skill : skills)
            riders += QString(R"(\"%1\":68,\"%1Pot\":75,)").arg(QString(skill.column)).toUtf8();
        // The last rider ends without a comma, as the list closes behind him, and he alone comes
        // with Spec 0.
        riders += code < 5047 ? R"(\"Spec\":9},)" : R"(\"Spec\":0})";
    }
    // The apostrophe in the name would end an SQL text too early if it were pasted in unquoted.
    OldService service(
        R"({"d":"[{\"TeamCode\":7,\"Name\":\"L'Etape\",\"Abb\":\"ETA\",\"Level\":70,\"Category\":1},)"
        R"({\"TeamCode\":41,\"Name\":\"Ruta Norte\",\"Abb\":\"RUT\",\"Level\":70,\"Category\":2}]"})",
        R"({"d":"[)" + riders + R"(]"})");
    EXPECT_THROW(runBatches({{"import teams"}, world.path, service.address()}), Failure)
        << "nobody would ride";
    EXPECT_EQ(world.value("SELECT count(*) FROM Team"), 39);
    runBatches({{"import teams", "import riders"}, world.path, service.address()});
    // Looks at the end only, since the paths of all earlier requests stand in front of it.
    EXPECT_TRUE(service.asked.endsWith("/Server1/KVZ_Manager/ManagerCon.svc/RiderData"));
    EXPECT_EQ(world.value("SELECT Level FROM Team WHERE TeamCode = 7 AND Name = 'L''Etape'"), 70);
    // The teams and riders are in the world by now, so their codes would come in a second time.
    EXPECT_THROW(runBatches({{"import teams", "import riders"}, world.path, service.address()}), Failure)
        << "twice";

    runBatches({{"skills", "rescale", "repair", "specialities", "ratings"}, world.path});

    const QTemporaryDir package, saves;
    // Builds a package around the imported world: it takes the place of Default.DB, and the other
    // two databases come from the real package.
    QFile::copy(world.path, package.filePath("Default.DB"));
    for (const QString name : {"DefaultF.DB", "Main.DB"})
        QFile::copy(PACKAGE_FOLDER "/" + name, package.filePath(name));
    Engine engine(saves.path(), package.path());
    const Career career(engine);
    // Two whole seasons show that the imported teams survive the turn of the year, with no squad
    // falling below 15 riders.
    for (int season = 2; season <= 3; ++season) {
        playSeason(*career->sqLite, 1);
        EXPECT_EQ(career->sqLite->GetSeason(1), season);
        EXPECT_GE(summaryOf(*career->sqLite).smallestSquad, 15);
    }
}

TEST(WorldBatches, RefuseAWorldThatTheGameWouldRefuse) {
    const ShippedWorld world;
    OldService service(R"({"d":"[{\"TeamCode\":901,\"Name\":\"L'Etape\",\"Abb\":\"ETA\",\"Level\":70}]"})");
    // Catches the failure by hand to read its text: importing teams without riders fails for
    // another reason too, so the exception alone would prove little.
    try {
        runBatches({{"import teams"}, world.path, service.address()});
        ADD_FAILURE() << "it has a team 901";
    } catch (const Failure& failure) {
        EXPECT_TRUE(failure.text().contains("Team.TeamCode can't be 901")) << failure.what();
    }
    EXPECT_EQ(world.value("SELECT count(*) FROM Team"), 40);
}

TEST(WorldBatches, ImportTheKilometresOfTheFirstRace) {
    const ShippedWorld world;
    // Index 3 gets its new value, 100 * 1.25 = 125 in the query below. Index 99999 must not add a
    // row, so the count stays the same.
    OldService service(R"({"d":"[{\"Indice\":3,\"KM\":1.25},{\"Indice\":99999,\"KM\":7}]"})");
    const int points = world.value("SELECT count(*) FROM X1");
    runBatches({{"import points"}, world.path, service.address()});
    EXPECT_EQ(service.asked, "/Server1/KVZ_Manager/ManagerCon.svc/Carreron?CodigoCarrera=1");
    EXPECT_EQ(world.value("SELECT 100 * Km FROM X1 WHERE Code = 3"), 125);
    EXPECT_EQ(world.value("SELECT count(*) FROM X1"), points);
}

TEST(WorldBatches, ImportRidersWithTheirAbilities) {
    const ShippedWorld world;
    OldService service(R"({"d":"[{\"IdRider\":5000,\"SurName\":\"Ruiz\",\"Sprint\":71,\"SprintPot\":75,
                               \"Enfermedades\":3,\"mediaPro\":68}]"})");
    runBatches({{"import riders"}, world.path, service.address()});
    // Packs three columns into one number: 75 * 1000 + 3 * 100 + 68 = 75368. The keys Enfermedades
    // and mediaPro land in the columns Enfermedad and Average.
    EXPECT_EQ(
        world.value("SELECT SprintPot * 1000 + Enfermedad * 100 + Average FROM Rider INNER JOIN RiderStats"
                    " USING (RiderCode) WHERE RiderCode = 5000 AND Surname = 'Ruiz'"),
        75368);
    // An answer with status 200 that isn't JSON has to end in a Failure as well.
    OldService broken("<html>");
    EXPECT_THROW(runBatches({{"import riders"}, world.path, broken.address()}), Failure);
}

// What each batch makes of one rider

TEST(RiderBatches, RateAllRoundRiders) {
    struct Case {
        int speciality;
        double skill, fractions;
        int whole;
    };
    // For speciality 1 the whole values fit nine tenths of the skill, rounded down: 80 gives 72,
    // and 75 gives 67.5 and so 67. The average starts at 1, so a batch that skipped the rider
    // would be noticed.
    for (const auto& [speciality, skill, fractions, whole] :
         {Case{1, 80, 80, 72}, Case{1, 75, 75, 67}, Case{2, 80, 80, 80}, Case{5, 70, 70, 70}}) {
        const LogCapture log;
        SmallWorld world;
        InWorld<RiderBatches> batches(world);
        batches.defaultDBPath = world.db;
        const int rider = world.addRider({.code = 7, .speciality = speciality, .average = 1, .skill = skill});
        const QString average = QString("SELECT Average FROM Rider WHERE RiderCode = %1").arg(rider);
        batches.MediaÑapa();
        EXPECT_NEAR(world.real(average), fractions, 1e-9);
        batches.ÑapaNewAverages();
        EXPECT_EQ(world.real(average), whole);
    }
}

TEST(RiderBatches, GiveTheBonusThatTheLotDecides) {
    const LogCapture log;
    SmallWorld world;
    InWorld<RiderBatches> batches(world);
    batches.defaultDBPath = world.db;
    for (const int speciality : {5, 5, 6, 6}) world.addRider({.speciality = speciality});
    // With one lot for each rider in turn, 3 brings the first of speciality 5 a bonus of 2000 and
    // 5 brings the second nothing; 0 brings the first of speciality 6 8000 and 3 the second
    // nothing.
    ScriptedRandom lots({3, 5, 0, 3});
    const RandomScope scope(lots);
    batches.ÑapaNewAverages();
    EXPECT_EQ(world.text("SELECT group_concat(Bonuses) FROM RiderContract"), "2000,0,8000,0");
}

TEST(RiderBatches, RepairAbilities) {
    struct Case {
        int ability, potential, repaired, repairedPotential;
    };
    // With a lot of 2, a potential that is 0, above 100 or below the ability becomes ability + 2,
    // at most 100: 70 and 64 give 72, 99 and 98 give 100. An ability that is too low for a usable
    // potential is set to potential - 2, so 0 and 61 give 59. Whatever exceeds 100 is cut to 100.
    for (const auto& [ability, potential, repaired, repairedPotential] :
         {Case{60, 70, 60, 70}, Case{60, 0, 60, 62}, Case{60, 120, 60, 62}, Case{70, 64, 70, 72},
          Case{0, 61, 59, 61}, Case{45, 48, 46, 48}, Case{99, 98, 99, 100}, Case{0, 0, 0, 2},
          Case{120, 130, 100, 100}}) {
        SmallWorld world;
        InWorld<RiderBatches> batches(world);
        batches.defaultDBPath = world.db;
        world.addRider({});
        world.run(QString("UPDATE RiderStats SET Llano = %1, LlanoPot = %2").arg(ability).arg(potential));
        ScriptedRandom lots(std::vector<double>(10, 2));
        const RandomScope scope(lots);
        batches.MegaÑAPA();
        EXPECT_EQ(world.text("SELECT CAST(Llano AS INT) || ' ' || CAST(LlanoPot AS INT) FROM RiderStats"),
                  QString("%1 %2").arg(repaired).arg(repairedPotential))
            << ability << ' ' << potential;
    }
}

TEST(RiderBatches, RescaleWithALittleChance) {
    const LogCapture log;
    SmallWorld world;
    InWorld<RiderBatches> batches(world);
    batches.defaultDBPath = world.db;
    world.addRider({.code = 3, .skill = 80});
    world.addRider({.code = 4, .skill = 80});
    // Set by hand instead of by Ñapas, so that rider 4 must keep his 80 while rider 3, his equal,
    // is rescaled.
    batches.DiscardedCodes = {4};
    // The lots -2 and 2 end at 87 and 91, four apart like the lots themselves; 0.5 and -0.4 end at
    // the neighbours 90 and 89. Ability and potential thus each get their own lot.
    ScriptedRandom lots({-2, 2, 0.5, -0.4});
    const RandomScope scope(lots);
    batches.Multiñapa();
    EXPECT_EQ(world.text("SELECT CAST(Resistencia AS INT) || ' ' || CAST(ResistenciaPot AS INT) || ' ' ||"
                         " CAST(Recuperacion AS INT) || ' ' || CAST(RecuperacionPot AS INT) FROM RiderStats"
                         " WHERE RiderCode = 3"),
              "87 91 90 89");
    EXPECT_EQ(world.value("SELECT Resistencia FROM RiderStats WHERE RiderCode = 4"), 80);
}

TEST(RiderBatches, ChooseTheSpecialityThatSuits) {
    const LogCapture log;
    SmallWorld world;
    InWorld<RiderBatches> batches(world);
    batches.defaultDBPath = world.db;
    // Riders 1071 and 1072 differ only in their code, yet end as 9 and 2, so more than the
    // abilities decides between them. Rider 1073 gets his own abilities below, led by Sprint and
    // Explosividad, and ends as 5.
    for (const int code : {1071, 1072, 1073}) world.addRider({.code = code, .speciality = 9, .skill = 70});
    world.run(
        "UPDATE RiderStats SET Sprint = 80, Explosividad = 78, Llano = 66, Resistencia = 60, Paves = 60,"
        " Contra = 62, AltaMontana = 60, MediaMontana = 62, Recuperacion = 65, Descenso = 68"
        " WHERE RiderCode = 1073");
    batches.ÑapaSpecs();
    EXPECT_EQ(world.text("SELECT group_concat(Spec) FROM Rider"), "9,2,5");
    EXPECT_TRUE(log.contains("Primary: 5 = 76"));
}
