/*
 * Gives league tests a service that they call directly, without a network, on SQLite or on a
 * PostgreSQL server started for the test. SetUp() starts that server if the parameter asks for it,
 * then restart() builds the service on top. newUser() remembers each user's cookie and name;
 * send() adds the cookie to later requests, and restart() uses the names to sign everybody in
 * again. The other helpers put together requests in the lobby's or race host's form and pass them
 * through send().
 */
#include "league_case.h"

#include "failure.h"

#include <QDir>

#include <pwd.h>
#include <signal.h>
#include <sys/prctl.h>
#include <unistd.h>

QString PostgresServer::programs() {
    const QDir versions("/usr/lib/postgresql");
    // Goes through the version folders by name in descending order, so 16 comes before 15, and
    // takes the first that has both programs.
    for (const QString& version :
         versions.entryList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::Name | QDir::Reversed)) {
        const QString folder = versions.filePath(version + "/bin");
        if (QFile::exists(folder + "/initdb") && QFile::exists(folder + "/postgres")) return folder;
    }
    throw Failure("PostgreSQL isn't installed.");
}

PostgresServer::PostgresServer() {
    const QString data = folder_.filePath("data");
    QProcess preparing;
    run("initdb", {"-D", data, "-U", "league", "--auth=trust", "--no-sync", "--no-locale", "-E", "UTF8"},
        preparing);
    // The data folder must be complete before the server opens it; -1 waits without a time limit.
    preparing.waitForFinished(-1);
    if (preparing.exitCode() != 0) throw Failure(preparing.readAllStandardError());
    // An empty listen_addresses turns TCP off, and -k puts the socket file into folder_. Without
    // fsync a crash could cost data, which doesn't matter for tables that go with the test.
    run("postgres", {"-D", data, "-k", folder_.path(), "-c", "listen_addresses=", "-c", "fsync=off"},
        server_);
    QByteArray said;
    // The message may arrive in pieces, so the output is gathered before it is searched. If the
    // server ends early, waiting fails and the exception carries what it said.
    while (!said.contains("ready to accept connections")) {
        if (!server_.waitForReadyRead(-1)) throw Failure("PostgreSQL doesn't start: " + said);
        said += server_.readAllStandardError();
    }
    // Where PostgreSQL's own library looks
    qputenv("PGHOST", folder_.path().toLocal8Bit());
    qputenv("PGUSER", "league");
    qputenv("PGOPTIONS", "-c client_min_messages=warning");
}

PostgresServer::~PostgresServer() {
    // SIGQUIT makes PostgreSQL stop at once, without waiting for clients or tidying its data.
    // Waiting for its end keeps it from writing while folder_ is being removed.
    kill(static_cast<pid_t>(server_.processId()), SIGQUIT);
    server_.waitForFinished();
}

/// PostgreSQL refuses to run as root, and must end with the test, however that ends.
void PostgresServer::run(const QString& program, const QStringList& arguments, QProcess& process) const {
    // Stays null for an ordinary user, and then nothing below changes owner or user.
    const passwd* other = getuid() == 0 ? getpwnam("postgres") : nullptr;
    // The temporary folder belongs to root alone, so the other user couldn't enter it without
    // this.
    if (other && chown(folder_.path().toLocal8Bit(), other->pw_uid, other->pw_gid) != 0)
        throw Failure("chown");
    process.setWorkingDirectory(folder_.path());
    // Runs in the child before the program starts, so the test itself keeps its rights. The group
    // has to change first, because setgid() fails once root is given up. prctl() comes last since
    // Linux clears the death signal when the user changes.
    process.setChildProcessModifier([other] {
        if (other && (setgid(other->pw_gid) != 0 || setuid(other->pw_uid) != 0)) _exit(1);
        prctl(PR_SET_PDEATHSIG, SIGQUIT);
    });
    // PostgreSQL logs to standard error, and waitForReadyRead() watches just the channel chosen
    // here.
    process.setReadChannel(QProcess::StandardError);
    process.start(programs() + '/' + program, arguments);
}

void LeagueCase::SetUp() {
    if (GetParam() == Tables::postgres) postgres_ = std::make_unique<PostgresServer>();
    restart();
}

void LeagueCase::restart() {
    // The old service has to let go of the tables before a new one opens them. folder_ and
    // postgres_ stay, so the data outlives the restart.
    service_.reset();
    LeagueSettings settings{
        .folder = folder_.path(), .worlds = PACKAGE_FOLDER, .port = 0, .racePort = racePort_.number()};
    settings.limits = limits_;
    // Asks now() at each reading, so pass() takes effect without a restart and a derived class can
    // put its own clock in.
    settings.clock = LeagueClock([this] { return now(); });
    if (postgres_) settings.tables = "postgresql:///postgres";
    service_ = std::make_unique<LeagueService>(settings);
    // Cookies are fetched anew from the new service. On the first call, from SetUp(), names_ is
    // still empty.
    for (const int user : names_.keys())
        cookies_[user] = send(QString("UserCheck?Mail=%1&Pass=%1&Type=1").arg(names_[user])).cookie;
}

HttpAnswer LeagueCase::send(const QString& request, int user, const char* caller) {
    // Without a caller the request counts as local. User 0, or one without a cookie, sends an
    // empty one.
    const HttpRequest sent{.target = "/PNX/PNX-Online/Main.svc/" + QUrl(request).toEncoded(),
                           .cookie = cookies_.value(user),
                           .caller = QHostAddress(caller ? caller : "127.0.0.1"),
                           .isLocal = caller == nullptr};
    // Status 0 remains if no reply is given. The callback writes to a local variable, so it must
    // be called before answer() returns.
    HttpAnswer answer{.status = 0};
    service_->answer(sent, [&](const HttpAnswer& given) { answer = given; });
    return answer;
}

QString LeagueCase::askAs(int user, const QString& request) {
    return ask(request + QString("&userCode=%1&user=%2&Password=%2&LoginType=1").arg(user).arg(names_[user]));
}

int LeagueCase::newUser(const QString& name) {
    const HttpAnswer answer =
        send(QString("RegisterTeam?Mail=%1&Pass=%1&type=1&userName=%1&teamName=Team %1&abb=ABC").arg(name));
    const auto user = LeagueAnswer(answer.body).record<LeagueUser>();
    // A refusal has no user record; its body becomes the error, so a test stops here and not at a
    // later request.
    if (!user) throw Failure(answer.body);
    cookies_.insert(user->UserCode, answer.cookie);
    names_.insert(user->UserCode, name);
    return user->UserCode;
}

int LeagueCase::clanOf(int user) {
    return read("otherUserBasicData?userCode=" + QString::number(user)).record<LeagueUser>()->Clan;
}

void LeagueCase::give(int user, const QString& column, int value) {
    // Writes to the table past the service's own rules. The column is pasted into the statement as
    // it is, while both values are bound.
    service_->league().tables.run("UPDATE Users SET " + column + " = ? WHERE UserCode = ?", value, user);
}

QList<LeagueRace> LeagueCase::startHost() {
    // The machine has to be registered first, as its code and port go into the second request.
    // Either answer without a record would be dereferenced empty.
    const auto machine = read("StartMachine?MachineName=MA-12:1:0").record<RaceMachine>();
    return *read(QString("GenerateRaces?Code=%1&Port=%2&Pass=aB3dE6gH").arg(machine->Code).arg(machine->Port))
                .list<LeagueRace>("races");
}

QString LeagueCase::ridersFor(const LeagueRace& race, int user, int count, int rating) {
    // Joins count values with '!': for three riders the codes are 500!501!502, and with a rating
    // of 70 each rating list is 70!69!68.
    const auto list = [&](auto&& value) {
        QStringList values;
        for (int i = 0; i < count; ++i) values.append(value(i));
        return values.join('!');
    };
    QString request =
        "RegisterRiders?LocalRiderCodes=" + list([](int i) { return QString::number(500 + i); });
    request += "&Names=" + list([](int i) { return QString("Ana%1").arg(i); });
    request += "&Surnames=" + list([](int) { return QString("de la Peña"); });
    request += "&TeamCodes=" + list([&](int) { return QString::number(user); });
    for (const char* name : {"Mult0", "Mult1", "Mult2", "Mult3", "Mult4", "Mult5", "Sprint", "Mountain",
                             "Launcher", "Explosiveness", "Average"}) {
        request += QString("&%1=").arg(name) + list([&](int i) { return QString::number(rating - i); });
    }
    request += "&Spec=" + list([](int i) { return QString::number(i + 1); });
    request += "&Country=" + list([](int) { return QString("61"); });
    return request + QString("&RaceCode=%1&StageCode=%2&ServerCode=%3")
                         .arg(race.RaceCode)
                         .arg(race.StageCode)
                         .arg(race.Code);
}

void LeagueCase::join(const LeagueRace& race, int user) {
    // Riders are registered for a seat already taken, hence this order. A failed ASSERT leaves
    // join() but not the test that called it.
    ASSERT_TRUE(read(QString("ConnectPlayer?PlayerCode=%1&Clan=-1&Code=%2").arg(user).arg(race.Code), user)
                    .record<LeagueRace>());
    ASSERT_EQ(ask(ridersFor(race, user), user), R"("REG")");
}
