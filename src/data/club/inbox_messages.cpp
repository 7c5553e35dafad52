/*
 * Stores the messages to the player in the table Mensajes and puts the text of a message together.
 * The free functions work on a connection that the caller holds, so a message can belong to a
 * larger change; the class methods open the database by themselves and hand over to them. A stored
 * message keeps its word keys and its values apart, and messageText joins them only when given the
 * body, so the values must stay in the order of the body's places.
 */
#include "inbox_messages.h"

#include "inbox_size.h"

namespace {

const QString markers = "|@#~€";  // the places for the first to the fifth value

// Both queries that use this select all columns, so the order here must be that of the columns in
// Mensajes.
MessageItem readMessage(const Statement& row) {
    MessageItem message;
    row.into(message.MessageCode, message.Leido, message.Title, message.Description, message.Sender,
             message.Date, message.Valor1, message.Valor2, message.Valor3, message.Valor4, message.Valor5);
    return message;
}

/// Drops what a message says about a value that it doesn't have: all text before the first place, or the
/// text from the place before up to and with its own.
QString withoutValue(QString body, const QString& original, int value) {
    const auto end = original.indexOf(markers[value]);
    if (end < 0) return body;
    // With "Won | in @ today" and a blank second value, begin is 5 and end is 9, so " in @" goes
    // and "Won | today" stays. The first place keeps its sign, which the blank then replaces.
    const auto begin = value == 0 ? 0 : original.indexOf(markers[value - 1]) + 1;
    const QString part = original.mid(begin, end - begin + (value == 0 ? 0 : 1));
    return part.isEmpty() ? body : body.remove(part);
}

}  // namespace

// The offset of 49 finds the 50th newest message, and what is older counts as read. With fewer
// than 50 messages the inner query gives NULL, the comparison holds for no row, and nothing
// changes.
void postMessage(Connection& connection, const NewMessage& message) {
    const auto value = [&](int place) { return message.values.value(place, ""); };
    connection.run(
        "INSERT INTO Mensajes (Leido, TitleStringCode, DescriptionStringCode, Sender, Date, valor1, valor2,"
        " valor3, valor4, valor5) VALUES (0, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
        message.title, message.body, message.sender, QString("%1/%2").arg(message.day).arg(message.season),
        value(0), value(1), value(2), value(3), value(4));
    // Nobody can read it any more once it has left the list.
    connection.run(
        "UPDATE Mensajes SET Leido = 1 WHERE Leido = 0 AND MessageCode <"
        " (SELECT MessageCode FROM Mensajes ORDER BY MessageCode DESC LIMIT 1 OFFSET ?)",
        listedMessages - 1);
}

void beginInbox(Connection& connection, int season) {
    // Must come before the welcome, which bears the date "1/season" itself. A message already
    // posted for that morning stays.
    connection.run("DELETE FROM Mensajes WHERE Date <> '1/' || ?", season);
    postMessage(connection, {.title = "InicioTemporadaT",
                             .body = "InicioTemporadaC",
                             .sender = "txtDirectiva",
                             .day = 1,
                             .season = season});
}

QString messageText(QString body, const QStringList& values,
                    const std::function<QString(const QString&)>& word) {
    // The parts to drop are looked up in the untouched body, because a sign that was removed for
    // one value is needed to find where the next part begins.
    const QString original = body;
    for (int i = 0; i < markers.size(); ++i) {
        if (values.value(i) == " ") body = withoutValue(body, original, i);
    }
    // One pass, so that a sign within a value stays what it is.
    QString text;
    for (const QChar character : body) {
        const auto place = markers.indexOf(character);
        if (place < 0) {
            text += character;
            continue;
        }
        const QString value = values.value(place);
        text += value.startsWith("txt") ? word(value) : value;
    }
    // Runs over the finished text, so a "¬" within a value becomes a line break too.
    return text.replace("¬", "\n");
}

bool InboxMessages::InsertarMensaje(const QString& db, const QString& title, const QString& body,
                                    const QString& sender, int day, int season, const QString& value1,
                                    const QString& value2, const QString& value3, const QString& value4,
                                    const QString& value5) {
    const auto failure = failureOf([&] {
        Connection connection(db);
        // The fields are filled by position: title, body and sender are all texts, so a swap would
        // still compile.
        postMessage(connection, {title, body, sender, day, season, {value1, value2, value3, value4, value5}});
    });
    return succeeded(failure, "Error al insertar Mensaje: ");
}

QList<MessageItem> InboxMessages::ObtenerMensajes(const QString& db) {
    QList<MessageItem> messages;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Mensajes ORDER BY MessageCode DESC");
        while (rows.next()) messages.append(readMessage(rows));
    });
    return messages;
}

MessageItem InboxMessages::ObtenerMensaje(const QString& db, int code) {
    MessageItem message;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query("SELECT * FROM Mensajes WHERE MessageCode = ?", code);
        if (row.next()) message = readMessage(row);
    });
    return message;
}

bool InboxMessages::LeerMensaje(const QString& db, int code) {
    return attempt([&] { Connection(db).run("UPDATE Mensajes SET Leido = 1 WHERE MessageCode = ?", code); });
}

int InboxMessages::ObtenerNumeroMensajes(const QString& db) {
    return Connection(db).value("SELECT count(*) FROM Mensajes WHERE Leido = 0").toInt();
}

void InboxMessages::ReiniciarMensajes(const QString& db, int season) {
    // One transaction, so that the inbox isn't emptied without the welcome being posted.
    inTransaction(db, [&](Connection& connection) { beginInbox(connection, season); });
}
