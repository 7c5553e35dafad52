#include "world_sharing.h"

#include "compared_name.h"
#include "database_files.h"
#include "foreign_world.h"
#include "guard.h"
#include "league_operation.h"
#include "league_users.h"
#include "open_database.h"
#include "save_slots.h"
#include "sql_connection.h"

#include <QFile>
#include <QJsonDocument>
#include <QRandomGenerator>
#include <QTemporaryDir>

namespace {

int sexOf(const QString& world) {
    Connection connection(OpenDatabase::openForeign(world));
    return isWomens(connection) ? 1 : 0;
}

void writeFile(QFile& file, const QByteArray& bytes) {
    const bool isWritten = file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size();
    file.close();
    if (!isWritten) throw StorageFailure(file.errorString());
}

}  // namespace

SharingAccount sharingAccount(League& league, int id, const QString& owner, const QHostAddress& caller) {
    // In an hour. A number may be anybody's; with a name, only one of two billion is right.
    constexpr int mostGuesses = 20, mostWithName = 1000;
    CallerDeeds& deeds = league.deeds;
    const QPair used(id, networkOf(caller));
    SharingAccount account;
    const auto found = league.tables.rows(
        "SELECT UserID, (SELECT COUNT(*) FROM Databases WHERE UserID = ?), UserName"
        " FROM Accounts WHERE UserID = ?",
        id, id);
    if (!found.isEmpty()) found[0].into(account.UserID, account.DatabaseCount, account.UserName);
    const bool isNamed = account.UserID && comparedName(owner) == comparedName(account.UserName);
    const qint64 guesses = deeds.guesses.of(caller, league.now());
    if (!deeds.owners.contains(used) && guesses >= (isNamed ? mostWithName : mostGuesses)) {
        deeds.guesses.add(caller, league.now());
        throw Refusal("GU");
    }
    if (account.UserID) {
        deeds.owners.insert(used);
    } else if (id != 0) {
        deeds.guesses.addOnce(caller, league.now(), id);  // a game asks with what it has at each visit
    }
    return account;
}

WorldSharing::WorldSharing(League& league)
    : league_(league), arrivals_(league.settings.folder + "/arrivals") {
    thread_.setMaxThreadCount(1);
    // A service that was killed has left what was arriving.
    arrivals_.removeRecursively();
    arrivals_.mkpath(".");
    // Each league has numbers of its own, so that none takes another one's world for its own.
    constexpr int mostFirst = 1'000'000'000;
    league_.tables.run("UPDATE Codes SET Last = ? WHERE Kind = 'Databases' AND Last = 0",
                       QRandomGenerator::system()->bounded(1, mostFirst));
    guarded([] { return QString("Looking into older worlds"); }, [this] { lookIntoOlderWorlds(); });
}

/// Leagues haven't always kept whose worlds they are, men's or women's.
void WorldSharing::lookIntoOlderWorlds() {
    LeagueTables& tables = league_.tables;
    const QTemporaryDir folder(arrivals_.filePath("XXXXXX"));
    QFile world(folder.filePath("world.db"));
    for (const LeagueRow& unknown : tables.rows("SELECT ID FROM Databases WHERE DBSex = -1")) {
        const int id = unknown.integer(0);
        writeFile(world, tables.rows("SELECT File FROM Databases WHERE ID = ?", id)[0].bytes(0));
        tables.run("UPDATE Databases SET DBSex = ? WHERE ID = ?", sexOf(world.fileName()), id);
    }
}

void WorldSharing::take(const HttpRequest& request, const HttpsServer::Reply& reply) {
    thread_.start([this, body = request.body, caller = request.caller, reply] {
        Offer offer{.caller = caller};
        const int faults = StorageFailure::count();
        guarded([] { return QString("A shared world"); },
                [&] {
                    try {
                        read(body, arrivals_, offer);
                    } catch (const BadValue&) {
                        offer.file.clear();
                    }
                });
        offer.isUnread = StorageFailure::count() > faults;
        QMetaObject::invokeMethod(
            this, [this, offer, reply] { reply(store(offer)); }, Qt::QueuedConnection);
    });
}

/// What the service passes on is the world that the game's own reader made of the file, and nothing else in
/// it.
void WorldSharing::read(const QByteArray& body, const QDir& arrivals, Offer& offer) {
    constexpr qsizetype largest = 30 * 1024 * 1024;  // bytes
    constexpr int longestDescription = 400;
    const QJsonObject json = QJsonDocument::fromJson(body).object();
    offer.user = json["UserID"].toString().toInt();
    offer.database = json["DBID"].toString().toInt();
    offer.name = keptText(json["DBName"].toString(), 1);
    offer.description = keptText(json["DBDescription"].toString(), 0, longestDescription);
    offer.owner = keptText(json["Owner"].toString(), 1);
    offer.claim = json["Claim"].toString();
    const auto sent = QByteArray::fromBase64Encoding(json["file"].toString().toLatin1());
    if (!sent || (*sent).isEmpty() || (*sent).size() > largest) throw BadValue();

    const QTemporaryDir folder(arrivals.filePath("XXXXXX"));
    QFile world(folder.filePath("world.db"));
    writeFile(world, *sent);
    importWorld(world.fileName(), world.fileName());
    offer.sex = sexOf(world.fileName());
    if (!world.open(QIODevice::ReadOnly)) throw StorageFailure(world.errorString());
    offer.file = world.readAll();
}

HttpAnswer WorldSharing::store(const Offer& offer) {
    HttpAnswer answer{.status = 503};
    if (offer.isUnread) return answer;
    if (offer.file.isEmpty()) return code("EI");
    guarded([] { return QString("Storing a shared world"); },
            [&] {
                try {
                    const SharingAccount account = league_.tables.change([&] { return keep(offer); });
                    answer = {LeagueAnswer::record(AnswerRecord::of(account))};
                } catch (const Refusal& refusal) {
                    Log::write(QString("A shared world is refused: ") + refusal.what());
                    answer = code(refusal.what());
                }
            });
    return answer;
}

/// Throws a Refusal, too.
SharingAccount WorldSharing::keep(const Offer& offer) {
    LeagueTables& tables = league_.tables;
    const int user = offer.user == 0 ? newAccount(offer) : offer.user;
    if (sharingAccount(league_, user, offer.owner, offer.caller).UserID == 0) throw Refusal("NU");
    const QString today = league_.clock.now().date().toString(dateOfWorlds);
    const int id = placeOf(offer, user);
    if (tables.run("UPDATE Databases SET BDName = ?, DBDescripcion = ?, FechaSubida = ?, File = ?, DBSex = ?"
                   " WHERE ID = ?",
                   offer.name, offer.description, today, offer.file, offer.sex, id) == 0) {
        tables.run(
            "INSERT INTO Databases (ID, UserID, BDName, DBDescripcion, FechaSubida, File, DBSex)"
            " VALUES (?, ?, ?, ?, ?, ?, ?)",
            id, user, offer.name, offer.description, today, offer.file, offer.sex);
    }
    checkRoom(offer);
    return sharingAccount(league_, user, offer.owner, offer.caller);
}

/// The number of the world that this one replaces, or a new one. A player's worlds all have names of their
/// own, and none takes another's place unless he says so.
int WorldSharing::placeOf(const Offer& offer, int user) {
    LeagueTables& tables = league_.tables;
    int place = 0;
    for (const LeagueRow& own : tables.rows("SELECT ID, BDName FROM Databases WHERE UserID = ?", user)) {
        const int id = own.integer(0);
        const bool isNamesake = comparedName(own.text(1)) == comparedName(offer.name);
        // Whose answer was lost sends the same again.
        const bool isSame =
            isNamesake && offer.database == 0 &&
            tables.number("SELECT COUNT(*) FROM Databases WHERE ID = ? AND File = ?", id, offer.file) > 0;
        if (isSame || id == offer.database) {
            place = id;
        } else if (isNamesake) {
            throw Refusal("SN");
        }
    }
    if (place == 0 && offer.database != 0) throw Refusal("UP");
    return place == 0 ? tables.newCode("Databases") : place;
}

/// Throws if its sender has shared too much today, or if everybody has in all.
void WorldSharing::checkRoom(const Offer& offer) {
    constexpr qint64 megabyte = 1'000'000;
    const LeagueLimits& limits = league_.settings.limits;
    CallerDeeds& deeds = league_.deeds;
    const qint64 now = league_.now();
    const qint64 size = offer.file.size();
    const qint64 all = league_.tables.rows("SELECT SUM(LENGTH(File)) FROM Databases")[0].longInteger(0);
    const bool isNew = offer.user == 0;
    if (deeds.shared.of(offer.caller, now) + size > limits.sharedADay * megabyte ||
        all > limits.sharedInAll * megabyte || (isNew && !league_.mayOpenAccount(offer.caller))) {
        throw Refusal("FU");
    }
    league_.tables.whenStored([&deeds, now, size, isNew, caller = offer.caller] {
        deeds.shared.add(caller, now, size);
        if (isNew) deeds.newAccounts.add(caller, now);
    });
}

/// Throws a Refusal if the owner's name is taken, or if games would take it for their own. The number is all
/// that proves whose worlds they are, so it can't be guessed.
int WorldSharing::newAccount(const Offer& offer) {
    LeagueTables& tables = league_.tables;
    const QString& owner = offer.owner;
    QHash<QString, int>& claims = league_.deeds.claims;
    if (claims.contains(offer.claim)) return claims[offer.claim];
    if (owner == playerOwner || owner == stockOwner) throw Refusal("EIN");
    for (const LeagueRow& other : tables.rows("SELECT UserName FROM Accounts")) {
        if (comparedName(other.text(0)) == comparedName(owner)) throw Refusal("EIN");
    }
    int id = 0;
    while (id == 0 || tables.number("SELECT COUNT(*) FROM Accounts WHERE UserID = ?", id) > 0) {
        id = QRandomGenerator::system()->bounded(1, INT_MAX);
    }
    tables.run("INSERT INTO Accounts (UserID, UserName) VALUES (?, ?)", id, owner);
    if (!offer.claim.isEmpty())
        tables.whenStored([&claims, id, claim = offer.claim] { claims.insert(claim, id); });
    return id;
}
