/*
 * Posts messages straight into the database and reads them back through the inbox and the unread
 * count on the home screen. Opening the inbox selects the newest message and marks it as read, so
 * tests that need an older one step down from selectedMsg. The texts are put together from word
 * keys and stored values when a message is shown, which is why several tests compare whole
 * sentences in a given language.
 */
#include "career_case.h"
#include "home_screen.h"
#include "messages_screen.h"

namespace {

class MessagesTest : public CareerCase {
protected:
    // Starts with an empty table, since the tests count messages and rely on their order.
    void SetUp() override { run("DELETE FROM Mensajes"); }

    // The kind completes the keys of title and text. Up to five values follow, and value() gives
    // an empty string for those left out.
    void post(const QString& kind, const QStringList& values) {
        career->sqLite->InsertarMensaje(career->db(), "msgT" + kind, "msgC" + kind, "txtTrainer", 3, 1,
                                        values.value(0), values.value(1), values.value(2), values.value(3),
                                        values.value(4));
    }
    MessagesScreen& inbox() { return career->screen<MessagesScreen>(); }
    // The home screen's own number, which changes when that screen loads it again and not with
    // every post.
    int unread() { return career->screen<HomeScreen>().property("unread").toInt(); }
    /// Its last words hold together.
    QString body() { return inbox().property("body").toString().replace(QChar::Nbsp, ' '); }
};

TEST_F(MessagesTest, NewestFiftyAreListedAndTheFirstIsRead) {
    for (int i = 1; i <= 60; ++i) post("FichajesImportantes", {QString::number(i)});
    career->screen<HomeScreen>().LoadMessageCount();
    EXPECT_EQ(unread(), 50) << "the others can't be read any more";

    inbox().OpenMessages();
    EXPECT_EQ(career->currentWindow, 44);
    EXPECT_EQ(inbox().messages()->rowCount(), 50);
    EXPECT_EQ(inbox().chosen(), 0);
    EXPECT_EQ(body(), "Other teams' signings for next season: 60.");
    inbox().CloseMessages();
    // Opening has read one of the fifty, and closing brings the count at home up to date.
    EXPECT_EQ(unread(), 49);
}

TEST_F(MessagesTest, SecondPressClosesAMessage) {
    post("Lesiones", {"A. Rider"});
    post("Entrenado", {"B. Rider", "txtSprint"});
    inbox().OpenMessages();
    const int newest = inbox().selectedMsg;
    // selectedMsg is the code of a message, not its row. Codes rise with each post, so one less is
    // the message posted before, which stands in row 1.
    inbox().GetMessageBody(newest - 1);
    EXPECT_EQ(inbox().chosen(), 1);
    EXPECT_EQ(body(), "Out for a few days: A. Rider.");
    EXPECT_EQ(career->sqLite->ObtenerNumeroMensajes(career->db()), 0);
    // The same message again: it closes, leaving code 0, no row and no text.
    inbox().GetMessageBody(newest - 1);
    EXPECT_EQ(inbox().selectedMsg, 0);
    EXPECT_EQ(inbox().chosen(), -1);
    EXPECT_EQ(body(), "");
    inbox().GetMessageBody(newest);
    EXPECT_EQ(body(), "B. Rider has improved: Sprint.");
}

TEST_F(MessagesTest, ReadFromTheLeftWhereTheLanguageDoes) {
    // The sentence begins with the name, and its Arabic letters alone would turn an English text
    // to run from the right.
    post("Entrenado", {"محمد السيد", "txtSprint"});
    inbox().OpenMessages();
    EXPECT_TRUE(body().contains("محمد السيد"));
    EXPECT_FALSE(body().isRightToLeft());
    inbox().CloseMessages();
    // Changed while the inbox is closed, so that opening it writes the text in the new language.
    words->SetLang("AR");
    inbox().OpenMessages();
    EXPECT_TRUE(body().isRightToLeft());
}

TEST_F(MessagesTest, EndWithMoreThanOneWord) {
    post("FichajesImportantes", {"7"});
    inbox().OpenMessages();
    // Reads the property itself, because body() replaces the very character looked for.
    EXPECT_TRUE(inbox().property("body").toString().contains(QChar::Nbsp));
}

TEST_F(MessagesTest, SendersAreNamedInThePlayersLanguage) {
    words->SetLang("ES");
    // A plain word, a word key and a person's name. The first two are translated and the name
    // stays as it is; the newest comes first, so the expected list is reversed.
    for (const QString sender : {"Manager", "txtTrainer", "Marta"}) {
        career->sqLite->InsertarMensaje(career->db(), "msgTLesiones", "msgCLesiones", sender, 3, 1, "", "",
                                        "", "", "");
    }
    inbox().OpenMessages();
    QStringList senders;
    for (int row = 0; row < 3; ++row) {
        const QAbstractListModel& messages = *inbox().messages();
        // The role number is looked up by its name, so the test doesn't depend on how the model
        // numbers its roles.
        senders.append(messages.data(messages.index(row), messages.roleNames().key("sender")).toString());
    }
    EXPECT_EQ(senders, (QStringList{"Marta", "Entrenador", "Mánager"}));
}

TEST_F(MessagesTest, AScoutTellsTheAgeInThePlayersWords) {
    // The category is stored as "sub 18" whatever the language and has to be put into words for
    // display; it stands in the second line of the text.
    post("FinOjeo", {"sub 18", "txtRandom"});
    inbox().OpenMessages();
    EXPECT_EQ(body().section('\n', 1, 1), "Category: Under 18");
}

TEST_F(MessagesTest, CostsAreWrittenLikeAllMoney) {
    post("AceptadoEnCarrera", {"A race", "10400"});
    inbox().OpenMessages();
    EXPECT_TRUE(body().contains("10,400.")) << body().toStdString();
}

TEST_F(MessagesTest, OnlyTheEndOfACampHasResults) {
    // Both messages carry the same values, so only their kind can decide whether there is a camp
    // result.
    const QStringList values = {"Altafumara", "7!8", "1:60", "80", "0.5"};
    post("FinStage", values);
    post("Lesiones", values);
    inbox().OpenMessages();
    EXPECT_EQ(inbox().property("campResult").toStringList(), QStringList());
    inbox().GetMessageBody(inbox().selectedMsg - 1);
    EXPECT_EQ(inbox().property("campResult").toStringList(), values);
}

TEST_F(MessagesTest, TheSeasonsReviewOpensByItself) {
    post("SeasonReview", {});
    post("Lesiones", {"A. Rider"});
    inbox().OpenSeasonReview();
    // The review is the older of the two and therefore in row 1; opening it must not mark the
    // newer one as read.
    EXPECT_EQ(inbox().chosen(), 1);
    EXPECT_EQ(career->sqLite->ObtenerNumeroMensajes(career->db()), 1) << "the newer one is still unread";
}

TEST_F(MessagesTest, InboxOpensFromHomeOnly) {
    career->ChangeWindow(1);
    inbox().OpenMessages();
    EXPECT_EQ(career->currentWindow, 1);
}

}  // namespace
