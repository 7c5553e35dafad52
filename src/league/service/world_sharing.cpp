#include "world_sharing.h"

#include "compared_name.h"
#include "foreign_world.h"
#include "guard.h"
#include "league_operation.h"
#include "league_users.h"
#include "save_slots.h"

#include <QFile>
#include <QJsonDocument>
#include <QRandomGenerator>
#include <QTemporaryDir>

namespace {

class NoRoom : public std::exception {};

}  // namespace

SharingAccount sharingAccount(League& league, int id, const QHostAddress& caller) {
    constexpr int mostGuesses = 20;  // in an hour
    SharingAccount account;
    if (league.deeds.guesses.of(caller, league.now()) >= mostGuesses) return account;
    const auto found = league.tables.rows(
        "SELECT UserID, (SELECT COUNT(*) FROM Databases WHERE UserID = ?), UserName"
        " FROM Accounts WHERE UserID = ?",
        id, id);
    if (!found.isEmpty()) {
        found[0].into(account.UserID, account.DatabaseCount, account.UserName);
    } else if (id != 0) {
        league.deeds.guesses.add(caller, league.now());
    }
    return account;
}

WorldSharing::WorldSharing(League& league) : league_(league) { thread_.setMaxThreadCount(1); }

void WorldSharing::take(const HttpRequest& request, const HttpsServer::Reply& reply) {
    thread_.start([this, body = request.body, caller = request.caller, reply] {
        Offer offer{.caller = caller};
        const int faults = StorageFailure::count();
        guarded([] { return QString("A shared world"); },
                [&] {
                    try {
                        read(body, offer);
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
void WorldSharing::read(const QByteArray& body, Offer& offer) {
    constexpr qsizetype largest = 30 * 1024 * 1024;  // bytes
    constexpr int longestDescription = 400;
    const QJsonObject json = QJsonDocument::fromJson(body).object();
    offer.user = json["UserID"].toString().toInt();
    offer.database = json["DBID"].toString().toInt();
    offer.name = keptText(json["DBName"].toString(), 1);
    offer.description = keptText(json["DBDescription"].toString(), 0, longestDescription);
    offer.owner = keptText(json["Owner"].toString(), 1);
    const auto sent = QByteArray::fromBase64Encoding(json["file"].toString().toLatin1());
    if (!sent || (*sent).isEmpty() || (*sent).size() > largest) throw BadValue();

    const QTemporaryDir folder;
    QFile world(folder.filePath("world.db"));
    const bool isWritten = world.open(QIODevice::WriteOnly) && world.write(*sent) == (*sent).size();
    world.close();
    if (!isWritten) throw StorageFailure(world.errorString());
    importWorld(world.fileName(), world.fileName());
    if (!world.open(QIODevice::ReadOnly)) throw StorageFailure(world.errorString());
    offer.file = world.readAll();
}

HttpAnswer WorldSharing::store(const Offer& offer) {
    HttpAnswer answer{.status = 503};
    if (offer.isUnread) return answer;
    const HttpAnswer refusal = code(offer.user == 0 ? "EIN" : offer.database == 0 ? "EI" : "UP");
    if (offer.file.isEmpty()) return refusal;
    guarded([] { return QString("Storing a shared world"); },
            [&] {
                try {
                    const SharingAccount account = league_.tables.change([&] { return keep(offer); });
                    answer = {LeagueAnswer::record(AnswerRecord::of(account))};
                } catch (const NoRoom&) {
                    answer = code("FU");
                } catch (const BadValue&) {
                    Log::write("A shared world wasn't its sender's to replace.");
                    answer = refusal;
                }
            });
    return answer;
}

/// Throws a BadValue if the account or the world that it replaces isn't the sender's.
SharingAccount WorldSharing::keep(const Offer& offer) {
    LeagueTables& tables = league_.tables;
    const int user = offer.user == 0 ? newAccount(offer.owner) : offer.user;
    if (sharingAccount(league_, user, offer.caller).UserID == 0) throw BadValue();
    const QString today = league_.clock.now().date().toString(dateOfWorlds);
    const int old =
        offer.database == 0
            ? tables.number("SELECT ID FROM Databases WHERE UserID = ? AND BDName = ?", user, offer.name)
            : offer.database;
    if (old == 0) {
        tables.run(
            "INSERT INTO Databases (ID, UserID, BDName, DBDescripcion, FechaSubida, File)"
            " VALUES (?, ?, ?, ?, ?, ?)",
            tables.newCode("Databases"), user, offer.name, offer.description, today, offer.file);
    } else if (tables.run("UPDATE Databases SET BDName = ?, DBDescripcion = ?, FechaSubida = ?, File = ?"
                          " WHERE ID = ? AND UserID = ?",
                          offer.name, offer.description, today, offer.file, old, user) != 1) {
        throw BadValue();
    }
    checkRoom(offer);
    return sharingAccount(league_, user, offer.caller);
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
        throw NoRoom();
    }
    league_.tables.whenStored([&deeds, now, size, isNew, caller = offer.caller] {
        deeds.shared.add(caller, now, size);
        if (isNew) deeds.newAccounts.add(caller, now);
    });
}

/// Throws a BadValue if the owner's name is taken, or if games would take it for their own. The number is all
/// that proves whose worlds they are, so it can't be guessed.
int WorldSharing::newAccount(const QString& owner) {
    LeagueTables& tables = league_.tables;
    if (owner == playerOwner || owner == stockOwner) throw BadValue();
    for (const LeagueRow& other : tables.rows("SELECT UserName FROM Accounts")) {
        if (comparedName(other.text(0)) == comparedName(owner)) throw BadValue();
    }
    int id = 0;
    while (id == 0 || tables.number("SELECT COUNT(*) FROM Accounts WHERE UserID = ?", id) > 0) {
        id = QRandomGenerator::system()->bounded(1, INT_MAX);
    }
    tables.run("INSERT INTO Accounts (UserID, UserName) VALUES (?, ?)", id, owner);
    return id;
}
