#pragma once

#include "https_server.h"
#include "league.h"

#include <QDir>
#include <QThreadPool>

inline constexpr auto dateOfWorlds = "dd/MM/yyyy";  ///< `FechaSubida`

/// Number 0: there is no such account. Throws a Refusal if its caller has guessed too often: the number is
/// all that proves an account. Who comes with the owner's name too, or has known the number before, is let
/// in.
SharingAccount sharingAccount(League& league, int id, const QString& owner, const QHostAddress& caller);

/// Takes worlds that players share. Whether one can be played in takes seconds to find out, so a thread of
/// its own does it while the service goes on; worlds wait for each other there.
class WorldSharing : public QObject {
    Q_OBJECT
public:
    explicit WorldSharing(League& league);

    /// The request's body is JSON: DBName, DBDescription, Owner, UserID, DBID, Claim and the file in Base64,
    /// all as texts.
    void take(const HttpRequest& request, const HttpsServer::Reply& reply);

private:
    struct Offer {
        QHostAddress caller;
        QString name;
        QString description;
        QString owner;
        QString claim;          ///< a secret of whoever has no account yet; empty from older games
        int user = 0;           ///< 0: a new account
        int database = 0;       ///< 0: a new one
        int sex = -1;           ///< as in `SharedWorld`
        QByteArray file;        ///< empty: nobody can play in it
        bool isUnread = false;  ///< the service couldn't find out
    };

    static void read(const QByteArray& body, const QDir& arrivals, Offer& offer);
    void lookIntoOlderWorlds();
    HttpAnswer store(const Offer& offer);
    SharingAccount keep(const Offer& offer);
    int placeOf(const Offer& offer, int user);
    void checkRoom(const Offer& offer);
    int newAccount(const Offer& offer);

    League& league_;
    QDir arrivals_;  // of files that are being looked at
    QThreadPool thread_;
};
