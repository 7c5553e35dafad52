#pragma once

#include "club_records.h"
#include "database.h"

/// A message to the player. Title and body are word keys; the values go into the body's places.
struct NewMessage {
    QString title;
    QString body;
    QString sender;  ///< a name, or a word key ("txt…")
    int day = 0;
    int season = 0;
    QStringList values = {};  ///< at most 5
};
void postMessage(Connection& connection, const NewMessage& message);
/// Welcomes the player to a new season. Of the inbox only what bears the date of its first morning stays.
void beginInbox(Connection& connection, int season);

/// Puts the values into the places "|", "@", "#", "~" and "€" of a body. A value that is a word key ("txt…")
/// is looked up with `word` first; a single blank drops its part of the text.
QString messageText(QString body, const QStringList& values,
                    const std::function<QString(const QString&)>& word);

class InboxMessages : public virtual Database {
public:
    bool InsertarMensaje(const QString& db, const QString& title, const QString& body, const QString& sender,
                         int day, int season, const QString& value1, const QString& value2 = {},
                         const QString& value3 = {}, const QString& value4 = {}, const QString& value5 = {});
    QList<MessageItem> ObtenerMensajes(const QString& db);  ///< the newest first
    MessageItem ObtenerMensaje(const QString& db, int code);
    bool LeerMensaje(const QString& db, int code);
    int ObtenerNumeroMensajes(const QString& db);           ///< unread; throws
    void ReiniciarMensajes(const QString& db, int season);  ///< throws
};
