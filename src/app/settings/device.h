#pragma once

#include <QList>
#include <QUrl>

#include <future>

class Preferences;

/// What the game asks of the device that it runs on. This one only notes the requests, for tests and for
/// devices that can't do it; the program puts the real one in its place.
class Device {
public:
    struct Invitation {
        QString picture;  ///< a file
        QString subject;
        QString text;
    };

    virtual ~Device() = default;

    /// Opens a web page, a mail or a store with the program that is made for it. False if there is none.
    virtual bool open(const QUrl& address);
    /// Lets the player send something to friends.
    virtual bool share(const Invitation& invitation);
    /// Stores what the screen shows.
    virtual bool savePicture(const QString& file);
    /// The folder in which the player looks for what programs store for him.
    virtual QString documents() const;

    QList<QUrl> opened;
    QList<Invitation> shared;
    QStringList pictures;

    /// The device in use.
    static Device& current();
    /// Uses `device` while it lives; null for the one that only takes notes.
    static void use(Device* device);
};

/// A desktop computer: the system's own programs, and a mail in the place of a phone's share sheet.
class DesktopDevice : public Device {
public:
    explicit DesktopDevice(class QQuickWindow& window);
    ~DesktopDevice() override { use(nullptr); }

    bool open(const QUrl& address) override;
    bool share(const Invitation& invitation) override;
    bool savePicture(const QString& file) override;
    QString documents() const override;

private:
    QQuickWindow& window_;
    const std::shared_future<QStringList> noProgramFor_;  // schemes of addresses
};

/// Whether the game can be had in a store.
bool hasStorePage(const Preferences& preferences);
/// Opens the game's page in this device's store, or else in the browser. False if it has neither.
bool openStorePage(const Preferences& preferences);

QString supportAddress(const Preferences& preferences);

/// A mail in the making, as the player's mail program takes it.
QUrl mailTo(const QString& address, const QString& subject, const QString& body);
