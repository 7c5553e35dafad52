#pragma once

#include "task.h"

#include <QByteArray>
#include <QString>

#include <memory>

class Preferences;

/// Who carries the game's mail. It is asked by an encrypted connection only.
struct MailServer {
    QString host;  ///< empty: there is none
    quint16 port = 465;
    QString user;  ///< empty: it needs no account
    QString password;

    /// As the preferences "MailServer" ("host" or "host:port") and "MailUser" have it. The password isn't
    /// stored: the environment brings it, as DOSSARD_MAIL_PASSWORD.
    static MailServer of(const Preferences& preferences);
};

struct Mail {
    QString to;
    QString subject;
    QString body;
    QString attachment;  ///< a file; without one the mail goes alone
};

/// The content of an ".eml" file, which mail programs open for the player to send it himself.
QByteArray draftOf(const Mail& mail);

/// A mail on its way.
struct MailDelivery {
    bool done = false;
    QString error;  ///< empty if the server has taken it
};

/// A server that stays silent for 20 s counts as out of reach.
std::shared_ptr<MailDelivery> sendMail(const MailServer& server, const Mail& mail);

inline TaskWait arrival(std::shared_ptr<MailDelivery> delivery) {
    constexpr qint64 patience = 1000;  // ms; the server may be a part of this program and need its frames
    return outside([delivery = std::move(delivery)] { return delivery->done; }, patience);
}
