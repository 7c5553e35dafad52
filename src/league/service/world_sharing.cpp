#include "world_sharing.h"

#include "foreign_world.h"
#include "guard.h"
#include "league_operation.h"
#include "league_users.h"
#include "save_slots.h"

#include <QFile>
#include <QJsonDocument>
#include <QRandomGenerator>
#include <QTemporaryDir>

SharingAccount sharingAccount(League& league, int id, const QHostAddress& caller) {
    SharingAccount account;
    if (league.guesses.areTooMany(caller, league.now())) return account;
    const auto found = league.tables.rows(
        "SELECT UserID, (SELECT COUNT(*) FROM Databases WHERE UserID = ?), UserName"
        " FROM Accounts WHERE UserID = ?",
        id, id);
    if (!found.isEmpty()) {
        found[0].into(account.UserID, account.DatabaseCount, account.UserName);
    } else if (id != 0) {
        league.guesses.add(caller, league.now());
    }
    return account;
}

WorldSharing::WorldSharing(League& league) : league_(league) { thread_.setMaxThreadCount(1); }

void WorldSharing::take(const HttpRequest& request, const HttpsServer::Reply& reply) {
    thread_.start([this, body = request.body, caller = request.caller, reply] {
        Offer offer{.caller = caller};
        guarded([] { return QString("A shared world"); },
                [&] {
                    try {
                        read(body, offer);
                    } catch (const BadValue&) {
                        offer.file.clear();
                    }
                });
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
    if (!isWritten) throw Failure(world.errorString());
    importWorld(world.fileName(), world.fileName());
    if (!world.open(QIODevice::ReadOnly)) throw Failure(world.errorString());
    offer.file = world.readAll();
}

HttpAnswer WorldSharing::store(const Offer& offer) {
    HttpAnswer answer = code(offer.user == 0 ? "EIN" : offer.database == 0 ? "EI" : "UP");
    if (offer.file.isEmpty()) return answer;
    guarded([] { return QString("Storing a shared world"); },
            [&] {
                try {
                    const SharingAccount account = league_.tables.change([&] { return keep(offer); });
                    answer = {LeagueAnswer::record(AnswerRecord::of(account))};
                } catch (const BadValue&) {
                    Log::write("A shared world wasn't its sender's to replace.");
                }
            });
    return answer;
}

/// Throws a BadValue if the account or the world that it replaces isn't the sender's.
SharingAccount WorldSharing::keep(const Offer& offer) {
    LeagueTables& tables = league_.tables;
    const int user = offer.user == 0 ? newAccount(offer.owner) : offer.user;
    if (sharingAccount(league_, user, offer.caller).UserID == 0) throw BadValue();
    const QString today = league_.clock.now().date().toString("dd/MM/yyyy");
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
    return sharingAccount(league_, user, offer.caller);
}

/// Throws a BadValue if the owner's name is taken, or if games would take it for their own. The number is all
/// that proves whose worlds they are, so it can't be guessed.
int WorldSharing::newAccount(const QString& owner) {
    LeagueTables& tables = league_.tables;
    if (owner == playerOwner || owner == stockOwner) throw BadValue();
    if (tables.number("SELECT COUNT(*) FROM Accounts WHERE UserName = ?", owner) > 0) throw BadValue();
    int id = 0;
    while (id == 0 || tables.number("SELECT COUNT(*) FROM Accounts WHERE UserID = ?", id) > 0) {
        id = QRandomGenerator::system()->bounded(1, INT_MAX);
    }
    tables.run("INSERT INTO Accounts (UserID, UserName) VALUES (?, ?)", id, owner);
    return id;
}
