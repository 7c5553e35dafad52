/*
 * Drives the inbox against a small game database: a reset leaves one message, an insert adds to
 * it, and marking a message as read lowers the unread count. The second test needs no database and
 * checks how values take the places of the signs in a text.
 */
#include "inbox_messages.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

TEST(InboxMessages, KeepsTheNewestFirstAndCountsTheUnread) {
    SmallWorld world;
    InWorld<InboxMessages> inbox(world);
    inbox.ReiniciarMensajes(world.db, 3);
    ASSERT_EQ(inbox.ObtenerMensajes(world.db).size(), 1);
    EXPECT_EQ(inbox.ObtenerMensaje(world.db, 1).Date, "1/3");

    // The quote and the semicolon would break the statement if the value were pasted into the SQL,
    // so getting the same name back shows that it travels as plain data.
    const QString name = "Ana O'Neill; DROP TABLE Mensajes";
    EXPECT_TRUE(inbox.InsertarMensaje(world.db, "title", "body", "Manager", 17, 3, name, "10700"));
    const MessageItem newest = inbox.ObtenerMensajes(world.db).first();
    EXPECT_EQ(newest.Valor1, name);
    EXPECT_EQ(newest.Valor2, "10700");
    EXPECT_EQ(newest.Valor5, "");
    EXPECT_EQ(newest.Date, "17/3");

    EXPECT_EQ(inbox.ObtenerNumeroMensajes(world.db), 2);
    EXPECT_TRUE(inbox.LeerMensaje(world.db, newest.MessageCode));
    // A code without a row still reports success but leaves the count alone: two messages, one of
    // them read, so one remains.
    EXPECT_TRUE(inbox.LeerMensaje(world.db, 99));
    EXPECT_EQ(inbox.ObtenerNumeroMensajes(world.db), 1);
    EXPECT_EQ(inbox.ObtenerMensaje(world.db, 99).MessageCode, 0);

    inbox.ReiniciarMensajes(world.db, 4);
    EXPECT_EQ(inbox.ObtenerMensajes(world.db).size(), 1);
    EXPECT_EQ(inbox.ObtenerMensaje(world.db, 1).Leido, 0);

    world.run("DROP TABLE Mensajes");
    const LogCapture log;
    EXPECT_FALSE(inbox.InsertarMensaje(world.db, "title", "body", "Manager", 17, 3, "", ""));
    EXPECT_EQ(log.errors(), QStringList("Error al insertar Mensaje: no such table: Mensajes"));
}

TEST(InboxMessages, FillsTheValuesIntoTheText) {
    struct Case {
        const char* body;
        QStringList values;
        const char* text;
    };
    // A value of one space drops the words before its sign as well: with "v", " ", "y" the B goes
    // along with @, which gives AvDy. At the first sign the space itself stays.
    for (const auto& [body, values, text] : std::initializer_list<Case>{
             {"A|B@D#", {" ", "x", "y", "", ""}, " BxDy"},
             {"A|B@D#", {"v", " ", "y", "", ""}, "AvDy"},
             {"A|B@D#", {"v", " ", " ", "", ""}, "Av"},
             {"|, @ and |", {"1", "2"}, "1, 2 and 1"},
             {"From |:¬@", {"txtBoard", "one¬two"}, "From <txtBoard>:\none\ntwo"},
             {"| pays @", {"a@b €", "5 €"}, "a@b € pays 5 €"},  // signs within values are no places
             {"Nothing to fill", {"1", " "}, "Nothing to fill"},
         }) {
        EXPECT_EQ(messageText(body, values, [](const QString& key) { return '<' + key + '>'; }), text);
    }
}

}  // namespace
