/*
 * Sends fault reports to a small mail server inside the test and checks what arrives, what is kept
 * after a failure, and when the typed text is cleared. FaultReportTest points the MailServer
 * preference at that server, fills in the form and starts sending. The engine then has to advance
 * so that the dialogue can take place. The server gathers the raw mail in `mail`, and parts()
 * decodes it again. One separate test covers how the device's name is found.
 */
#include "fault_report.h"
#include "device_facts.h"
#include "hub_case.h"
#include "preferences.h"
#include "stand_in_service.h"

namespace {

/// A mail server on this machine, which takes mail as `answers` has it.
class StandInMailServer {
public:
    StandInMailServer() {
        server_.setSslConfiguration(StandInService::keys());
        // Without a port, listen() takes a free one, so host() has to ask for it afterwards.
        server_.listen(QHostAddress::LocalHost);
        // For a QSslServer this signal comes after the encryption handshake, so the greeting can
        // be written at once. newConnection would come too early.
        QObject::connect(&server_, &QTcpServer::pendingConnectionAvailable, &server_, [this] {
            QTcpSocket* caller = server_.nextPendingConnection();
            caller->write("220 ready\r\n");
            QObject::connect(caller, &QTcpSocket::readyRead, &server_, [this, caller] { answer(*caller); });
        });
    }

    QString host() const { return "localhost:" + QString::number(server_.serverPort()); }

    QByteArray refuses;  ///< a command
    QByteArray mail;     ///< as it came

private:
    void answer(QTcpSocket& caller) {
        // Data arrives in pieces of any size. An incomplete line stays in the socket's buffer
        // until the next readyRead.
        while (caller.canReadLine()) {
            const QByteArray line = caller.readLine();
            // Between DATA and the line with a single dot everything is content, so it is kept and
            // isn't searched for commands. The dot line itself ends up in `mail` too.
            if (isMail_) {
                mail += line;
                if (line != ".\r\n") continue;
                isMail_ = false;
                caller.write("250 taken\r\n");
            } else if (!refuses.isEmpty() && line.startsWith(refuses)) {
                caller.write("550 no\r\n");
            } else if (line.startsWith("DATA")) {
                isMail_ = true;
                caller.write("354 go on\r\n");
            } else {
                // In SMTP a dash after the code announces another line, and a space marks the last
                // one.
                caller.write(line.startsWith("EHLO") ? "250-hello\r\n250 SIZE\r\n" : "250 yes\r\n");
            }
        }
    }

    QSslServer server_;
    // Shared by all connections, so the server handles one dialogue at a time.
    bool isMail_ = false;
};

class FaultReportTest : public HubCase {
protected:
    FaultReport& report() { return hub->screen<FaultReport>(); }
    void write() {
        // Set before sending, as the port is a different one in each run.
        engine.preferences().set("MailServer", server.host());
        report().OpenBuggy();
        report().mailText()->type("ana@example.org");
        report().descriptionText()->type("¿Qué pasó?");
    }
    /// The parts of the mail, without what encodes them.
    QList<QByteArray> parts() {
        QList<QByteArray> all;
        // The piece before the first boundary holds the mail's headers, so index 1 is the text and
        // index 2 the career. Decoding skips the line breaks within the Base64 text.
        for (const QString& part : QString::fromLatin1(server.mail).split("--=_dossard_part")) {
            all.append(QByteArray::fromBase64(part.section("\r\n\r\n", 1).toLatin1()));
        }
        return all;
    }

    StandInMailServer server;
};

TEST(DeviceFacts, NameTheDeviceAsItsMakerDoes) {
    const QTemporaryDir system;
    // An empty directory stands for a system without that entry, and there must still be some
    // name.
    EXPECT_FALSE(deviceModel(system.path() + '/').isEmpty());
    QDir(system.path()).mkpath("sys/devices/virtual/dmi/id");
    QFile name(system.filePath("sys/devices/virtual/dmi/id/product_name"));
    ASSERT_TRUE(name.open(QIODevice::WriteOnly));
    name.write("Bergziege 14\n");
    name.close();
    // The line break at the end of the file isn't part of the name.
    EXPECT_EQ(deviceModel(system.path() + '/'), "Bergziege 14");
}

TEST_F(FaultReportTest, SendsTheCareerAndWhatIsKnown) {
    engine.preferences().set("LastAct1", 12);
    engine.preferences().set("LastActSeason1", 0);
    write();
    report().OpenSending();
    // While the mail is under way, the player can't leave the page.
    EXPECT_FALSE(report().canLeave());
    engine.advance(1);
    ASSERT_EQ(report().step(), FaultReport::Sent);

    // The subject is an encoded word, "=?charset?B?text?=". Skipping the three characters of "?B?"
    // and cutting at the next question mark leaves the Base64 text.
    const QByteArray subject = server.mail.mid(server.mail.indexOf("?B?") + 3).split('?')[0];
    EXPECT_TRUE(QByteArray::fromBase64(subject).endsWith("ana@example.org Season : 1 Day : 1 Status: " +
                                                         QByteArray::number(storedPhase())));
    const QString body = QString::fromUtf8(parts().value(1));
    EXPECT_TRUE(body.startsWith("User: ana@example.org \n\nLanguage: ")) << qPrintable(body);
    // The two numbers are the preferences set at the start of the test, for slot 1.
    EXPECT_TRUE(body.contains("\n ACT: 12 ACTSEASON: 0\nErrors:  \n")) << qPrintable(body);
    EXPECT_TRUE(body.endsWith("¿Qué pasó?"));
    QFile career(saves.filePath("Slot1.DB"));
    ASSERT_TRUE(career.open(QIODevice::ReadOnly));
    // The attached career equals the saved file byte by byte.
    EXPECT_EQ(parts().value(2), career.readAll());
}

TEST_F(FaultReportTest, AfterAFailureTheTextIsStillThere) {
    // The server refuses the recipient, which comes before DATA, so no content is taken.
    server.refuses = "RCPT";
    write();
    report().OpenSending();
    engine.advance(1);
    EXPECT_EQ(report().step(), FaultReport::Failed);
    QFile draft(report().draft());
    ASSERT_TRUE(draft.open(QIODevice::ReadOnly)) << "to be sent by hand";
    const QByteArray content = draft.readAll();
    EXPECT_TRUE(content.contains("To: <support@dossard.example>\r\n"));
    // Three boundaries make two parts: one before the text, one before the career, and the closing
    // one.
    EXPECT_EQ(content.count("--=_dossard_part"), 3) << "with the career";
    draft.remove();
    report().CloseBuggy();
    report().OpenBuggy();
    EXPECT_EQ(report().descriptionText()->text(), "¿Qué pasó?") << "for whoever tries again later, too";
    // The same text goes out at the second try without being typed again, and after that success
    // the form is empty.
    server.refuses.clear();
    report().OpenSending();
    engine.advance(1);
    EXPECT_EQ(report().step(), FaultReport::Sent);
    report().OpenBuggy();
    EXPECT_EQ(report().descriptionText()->text(), "");
}

TEST_F(FaultReportTest, WhatWasTypedStaysUntilItIsSentOrThePlayerThinksBetterOfIt) {
    write();
    report().reportPanel()->close();  // by a way that isn't its own button
    report().OpenBuggy();
    EXPECT_EQ(report().descriptionText()->text(), "¿Qué pasó?");
    engine.advance(1);
    // Loading the scene anew builds new screens. report() looks the screen up at each call, so the
    // checks below see the new one, and the text must have outlived the old one.
    engine.loadScene(engine.scene());  // or the phone has ended the game
    engine.runFrame();
    EXPECT_EQ(report().descriptionText()->text(), "¿Qué pasó?");
    EXPECT_EQ(report().mailText()->text(), "ana@example.org");
    report().OpenBuggy();
    // Cancelling is the player's own decision and clears the text, unlike closing the panel above.
    report().CancelBuggy();
    report().OpenBuggy();
    EXPECT_EQ(report().descriptionText()->text(), "");
}

TEST_F(FaultReportTest, NothingIsSentWithoutBothTexts) {
    write();
    report().descriptionText()->type("");
    // With an empty description the step stays at Writing, though the address is filled in.
    report().OpenSending();
    EXPECT_EQ(report().step(), FaultReport::Writing);
}

}  // namespace
