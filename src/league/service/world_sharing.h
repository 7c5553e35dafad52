#pragma once

#include "https_server.h"
#include "league.h"

#include <QThreadPool>

inline constexpr auto dateOfWorlds = "dd/MM/yyyy";  ///< `FechaSubida`

/// Code 0: there is no such account, or the caller has guessed too often.
SharingAccount sharingAccount(League& league, int id, const QHostAddress& caller);

/// Takes worlds that players share. Whether one can be played in takes seconds to find out, so a thread of
/// its own does it while the service goes on; worlds wait for each other there.
class WorldSharing : public QObject {
    Q_OBJECT
public:
    explicit WorldSharing(League& league);

    /// The request's body is JSON: DBName, DBDescription, Owner, UserID, DBID and the file in Base64, all as
    /// texts.
    void take(const HttpRequest& request, const HttpsServer::Reply& reply);

private:
    struct Offer {
        QHostAddress caller;
        QString name;
        QString description;
        QString owner;
        int user = 0;           ///< 0: a new account
        int database = 0;       ///< 0: a new one, or the owner's own of that name
        QByteArray file;        ///< empty: nobody can play in it
        bool isUnread = false;  ///< the service couldn't find out
    };

    static void read(const QByteArray& body, Offer& offer);
    HttpAnswer store(const Offer& offer);
    SharingAccount keep(const Offer& offer);
    void checkRoom(const Offer& offer);
    int newAccount(const QString& owner);

    League& league_;
    QThreadPool thread_;
};
