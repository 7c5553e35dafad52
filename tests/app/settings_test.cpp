/*
 * Checks the settings screen, the rate prompt, the invitation, the desktop's way of opening
 * addresses, and two ciphers. The fixture gives an engine an empty folder and installs a Device
 * that records what the game opens, pictures or shares, so most tests act on a screen and then
 * read the preferences or that record. The desktop tests go one step further and put small shell
 * scripts first on the PATH in place of the system's tools. The cipher tests need no fixture and
 * compare with fixed texts as well as round trips.
 */
#include "ajustes.h"
#include "calificar_juego.h"
#include "device.h"
#include "encriptacion.h"
#include "engine.h"
#include "links.h"
#include "patience.h"
#include "preferences.h"
#include "share.h"
#include "super_decoder.h"

#include <QDesktopServices>
#include <QImage>
#include <QQuickWindow>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class SettingsTest : public testing::Test {
protected:
    // The device is installed for the whole process, so the destructor has to take it out again
    // before the member is gone. The store addresses are needed because the rate prompt stays away
    // without them.
    SettingsTest() {
        Device::use(&device);
        preferences.set(Links::storeApp, QString("market://details?id=example.dossard"));
        preferences.set(Links::storePage, QString("https://store.example/dossard"));
        preferences.set(Links::sisterGame, QString("https://store.example/online"));
    }
    ~SettingsTest() override { Device::use(nullptr); }

    // Makes a new screen on each call, as a further visit does. What a test then sees has come
    // through the preferences and not from the earlier object.
    Ajustes* open() {
        auto* settings = engine.create<Ajustes>();
        engine.advance(0.05);
        return settings;
    }

    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    // Refers into the engine, so it has to be declared after it.
    Preferences& preferences = engine.preferences();
    Device device;
    LogCapture log;
};

TEST_F(SettingsTest, BeginWithMusicAndWithoutAutomation) {
    const Ajustes* settings = open();
    EXPECT_TRUE(settings->isMusicOn());
    EXPECT_EQ(preferences.integer("Musika"), 1);
    // The default of -1 tells a stored 0 from a key that was not written.
    EXPECT_EQ(preferences.integer("AutoMerch", -1), 0);
    EXPECT_EQ(preferences.integer("AutoStaff", -1), 0);
}

TEST_F(SettingsTest, EachSwitchIsStoredAndOpeningChangesNothing) {
    Ajustes* settings = open();
    settings->MusicaOnOff();
    settings->autoMerch()->press();
    settings->autoStaff()->press();
    // Putting a switch into its stored position can set off the handler that flips and stores it.
    // One visit might hide that; a second one would show the value going back and forth.
    for (const int visit : {1, 2}) {
        settings = open();
        EXPECT_FALSE(settings->isMusicOn()) << visit;
        EXPECT_TRUE(settings->autoMerch()->isOn());
        EXPECT_TRUE(settings->autoStaff()->isOn());
        EXPECT_EQ(preferences.integer("AutoStaff"), 1);
    }
    // The method flips the switch, so two calls lead from 1 back to 1.
    settings->AutoStaffOnOff();
    settings->AutoStaffOnOff();
    EXPECT_EQ(preferences.integer("AutoStaff"), 1);
}

TEST_F(SettingsTest, TheLanguageIsStoredByIndexAndTag) {
    Ajustes* settings = open();
    settings->ChangeLanguageDrop(17);
    EXPECT_EQ(settings->language(), 17);
    EXPECT_EQ(preferences.text("SLanguageL"), "TR");
    // An index without a language is stored as it is, but the tag keeps its last valid value, here
    // TR from index 17.
    settings->ChangeLanguageDrop(42);
    EXPECT_EQ(preferences.integer("Lang"), 42);
    EXPECT_EQ(preferences.text("SLanguageL"), "TR") << "there is no such language";
}

// The rate prompt

class RatingTest : public SettingsTest {
protected:
    /// How many stages are finished until the question comes, up to 30; 0 if it doesn't.
    int stagesUntilAsked() {
        // Each call of HayQuePreguntar() counts as one finished stage. The panel must be closed
        // beforehand, or the first round returns 1 whatever the prompt decided.
        for (int stage = 1; stage <= 30; ++stage) {
            prompt->HayQuePreguntar();
            if (prompt->CalificarPanel.isOpen()) return stage;
        }
        return 0;
    }
    void setDay(int day) {
        // Noon on both dates makes the distance a whole number of days.
        engine.setDeviceTime([day] { return QDateTime(QDate(2026, 5, day), QTime(12, 0)); });
    }

    CalificarJuego* prompt = engine.create<CalificarJuego>();
};

TEST_F(RatingTest, TheAnswerDecidesWhenTheGameAsksAgain) {
    const struct {
        const char* name;
        CalificarJuego::Answer answer;
        int dayAfter;  // of the month; the first question comes on the 10th
        int stages;    // until the next question; the answered one counts as the first
    } cases[] = {{"rated", CalificarJuego::Rate, 30, 0},
                 {"disliked", CalificarJuego::Dislike, 30, 20},
                 {"later, the same week", CalificarJuego::Later, 17, 10},
                 {"later, eight days on", CalificarJuego::Later, 18, 3},
                 {"later, eight days before", CalificarJuego::Later, 2, 3}};
    for (const auto& [name, answer, dayAfter, stages] : cases) {
        // Without these two keys the prompt has no answer and no date to go by, so each row begins
        // like a new player, who is asked after one stage.
        preferences.remove("Calificado");
        preferences.remove("UltimaPregunta");
        setDay(10);
        EXPECT_EQ(stagesUntilAsked(), 1) << name;
        prompt->Calificar(answer);
        setDay(dayAfter);
        EXPECT_EQ(stagesUntilAsked(), stages) << name;
        prompt->CalificarPanel.close();
    }
}

TEST_F(RatingTest, AnswersLeadToTheStoreOrToAMail) {
    prompt->Calificar(CalificarJuego::Rate);
    ASSERT_EQ(device.opened.size(), 1);
    EXPECT_EQ(device.opened[0].scheme(), "market");

    prompt->Calificar(CalificarJuego::Dislike);
    engine.advance(0.1);
    ASSERT_EQ(device.opened.size(), 2);
    EXPECT_EQ(device.pictures, QStringList(saves.filePath("bug.png")));
    // Compared in encoded form, since the mail program must receive spaces as %20 and the colon as
    // %3A.
    const QString mail = QString::fromLatin1(device.opened[1].toEncoded());
    EXPECT_TRUE(mail.startsWith("mailto:")) << mail.toStdString();
    EXPECT_TRUE(mail.contains("subject=Negative%20Feedback%20KVZ2&body=Write%20your%20feedback%20here%3A%20"))
        << mail.toStdString();
}

TEST_F(RatingTest, WithoutAStoreItsWebPageOpens) {
    struct NoStore : Device {
        bool open(const QUrl& address) override {
            // The base class comes first so that the refused market address is recorded too; that
            // is why two addresses are expected below.
            return Device::open(address) && address.scheme() != "market";
        }
    } browser;
    Device::use(&browser);
    prompt->Calificar(CalificarJuego::Rate);
    ASSERT_EQ(browser.opened.size(), 2);
    EXPECT_EQ(browser.opened[1].scheme(), "https");
}

TEST_F(RatingTest, NobodyIsAskedWithoutAStoreToRateIn) {
    // The first pass has both addresses, the second just the web page, and after the loop there is
    // none. Closing the panel without an answer starts no waiting time, so the next stage asks
    // again.
    for (const char* address : {Links::storeApp, Links::storePage}) {
        EXPECT_EQ(stagesUntilAsked(), 1) << "one of them will do";
        prompt->CalificarPanel.close();
        preferences.remove(address);
    }
    EXPECT_EQ(stagesUntilAsked(), 0);
    preferences.remove(Links::sisterGame);
    EXPECT_FALSE(engine.create<Share>()->isOffered());
}

TEST_F(RatingTest, ADeviceWithoutBrowserAndMailSaysSo) {
    struct : Device {
        bool open(const QUrl&) override { return false; }
    } bareDevice;
    Device::use(&bareDevice);
    const Panel& notice = *prompt->noProgramPanel();
    for (const auto answer : {CalificarJuego::Rate, CalificarJuego::Dislike}) {
        prompt->Calificar(answer);
        engine.advance(0.1);
        EXPECT_TRUE(notice.isOpen()) << answer;
        // The notice closes by itself within these four seconds. It has to be gone before the
        // second answer, or that check would see the first notice.
        engine.advance(4);
        EXPECT_FALSE(notice.isOpen()) << answer;
    }
}

TEST_F(SettingsTest, AnInvitationHasATextALinkAndAPicture) {
    auto* invitation = engine.create<Share>();
    engine.advance(3.2);
    EXPECT_TRUE(invitation->share());
    ASSERT_EQ(device.shared.size(), 1);
    EXPECT_TRUE(device.shared[0].text.contains(" https://"));
    EXPECT_FALSE(device.shared[0].text.contains("####")) << "there are no words in this game";
    // A QImage is null if its file is missing or can't be read, so this proves that there is a
    // usable picture on the disk.
    EXPECT_FALSE(QImage(device.shared[0].picture).isNull());
}

/// The desktop's tools are scripts of this test, which note what they are asked.
class DesktopTest : public SettingsTest {
protected:
    // The scripts' folder goes first so that they are found before the real tools; the rest of the
    // PATH stays because the scripts call mv. `path` was read when the members were initialised,
    // before this changes the variable.
    DesktopTest() { qputenv("PATH", tools.path().toUtf8() + ':' + path); }
    ~DesktopTest() override { qputenv("PATH", path); }

    // A failed assertion in here leaves this function but not the test that called it. The file is
    // closed on return, so the script is complete before anything runs it.
    void write(const QString& name, const QByteArray& text) {
        QFile tool(tools.filePath(name));
        ASSERT_TRUE(tool.open(QIODevice::WriteOnly));
        tool.write("#!/bin/sh\n" + text);
        tool.setPermissions(tool.permissions() | QFile::ExeOwner);
    }

    const QByteArray path = qgetenv("PATH");
    const QTemporaryDir tools;
    QQuickWindow window;
};

/// Takes every address that it is given, as a desktop does.
class Launcher : public QObject {
    Q_OBJECT
public:
    Launcher() {
        // Qt hands addresses of these schemes to this object instead of starting a program. The
        // handlers hold for the whole process, so the destructor removes them.
        for (const char* scheme : schemes) QDesktopServices::setUrlHandler(scheme, this, "take");
    }
    ~Launcher() override {
        for (const char* scheme : schemes) QDesktopServices::unsetUrlHandler(scheme);
    }
    QStringList taken;

public slots:
    // Qt finds this slot by the name given as a string in the constructor, so the two have to be
    // renamed together.
    void take(const QUrl& address) { taken.append(address.scheme()); }

private:
    static constexpr std::array schemes = {"mailto", "market"};
};

TEST_F(DesktopTest, OpensOnlyWhatItHasAProgramFor) {
    // The third argument ends in the scheme that is asked about. For mailto the script names a
    // program, for market it prints nothing, and then the address must not reach the launcher at
    // all.
    write("xdg-mime", "case $3 in *mailto) echo mail.desktop;; esac");
    const Launcher launcher;
    EXPECT_TRUE(DesktopDevice(window).open(QUrl("mailto:somebody")));
    EXPECT_FALSE(DesktopDevice(window).open(QUrl("market://details")));
    EXPECT_EQ(launcher.taken, QStringList("mailto"));
}

TEST_F(DesktopTest, AMailProgramTakesTheInvitationsPictureAlong) {
    write("xdg-mime", "echo mail.desktop");
    // Writes to a second file and renames it when done, so the waiting test can't read half a
    // line. $0 is the script's own path, which puts the result into the tools folder.
    write("xdg-email", "printf '%s|' \"$@\" > $0.part; mv $0.part $0.asked");
    // The xdg-mime script doubles as the picture, being a file that is sure to exist.
    EXPECT_TRUE(DesktopDevice(window).share({tools.filePath("xdg-mime"), "Hi", "Play!"}));
    QFile asked(tools.filePath("xdg-email.asked"));
    ASSERT_TRUE(eventually([&] { return asked.exists(); }));
    ASSERT_TRUE(asked.open(QIODevice::ReadOnly));
    EXPECT_EQ(asked.readAll(),
              "--utf8|--subject|Hi|--body|Play!|--attach|" + tools.filePath("xdg-mime").toUtf8() + '|');
}

// Ciphers. The expected texts were made with the openssl program.

TEST(Ciphers, TextsComeBackAsTheyWere) {
    const Encriptacion cipher{"ten-chars!", "saltsalt", "0123456789abcdef"};
    // A round trip alone would also pass if both directions changed together; the fixed text keeps
    // older ciphertexts readable. It holds 32 bytes, two blocks of 16.
    EXPECT_EQ(cipher.Encrypt("Göteborg–Ωmega"), "SYA572XpZsOEbt+hKb6Al9o3kQcBvJHV2FEr4EmTRjM=");
    // The sixteen letters fill whole blocks exactly, which is where padding goes wrong most
    // easily. The other texts cover characters outside ASCII.
    for (const QString text : {"", "a", "sixteen letters!", "Göteborg–Ωmega", "日本語 🚴"}) {
        EXPECT_EQ(cipher.Decrypt(cipher.Encrypt(text)), text);
    }
    // The first isn't Base64; the second is, but gives three bytes, less than a block. The failure
    // comes back as an ordinary string, so callers have to compare with it.
    for (const QString text : {"no Base64!", "YWJj"}) EXPECT_EQ(cipher.Decrypt(text), "E-2");
    EXPECT_EQ(Encriptacion().Encrypt("a"), "E-1") << "without a password nothing is hidden";
}

TEST(Ciphers, TheDecoderKnowsAsciiAndThrowsWhatItCantRead) {
    const LogCapture log;
    Engine engine;
    auto* decoder = engine.create<SuperDecoder>([](SuperDecoder& made) {
        made.Key = "0123456789abcdef0123456789abcdef";
        made.IV = "fedcba9876543210";
    });
    const QString sql = "UPDATE Team SET Level = 80;";
    EXPECT_EQ(decoder->Encrypt(sql), "CFquLHTbrzL4mxQD4yuTUQNYv+JJVcxIHs1Ldf7whQs=");
    // ñ and the dash are lost when encrypting, one question mark for each character, so such a
    // text can't be recovered.
    EXPECT_EQ(decoder->Decrypt(decoder->Encrypt("añ–o")), "a??o");
    // Here an unreadable text throws, while Encriptacion returns E-2 for the same input.
    EXPECT_THROW(decoder->Decrypt("YWJj"), Failure);

    // The test itself never decrypts this statement; the decoder does so by itself within about
    // three seconds of being created.
    engine.advance(3.1);
    EXPECT_TRUE(log.contains("Decrypted: UPDATE Team"));
}

}  // namespace

#include "settings_test.moc"
