#pragma once

#include "save_records.h"

#include <QObject>
#include <QVariantList>

/// A save slot as the list shows it.
struct SlotRow {
    Q_GADGET
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(bool isUsed MEMBER isUsed)
    Q_PROPERTY(bool isLatest MEMBER isLatest)
    Q_PROPERTY(bool isHub MEMBER isHub)
    Q_PROPERTY(bool isNewer MEMBER isNewer)
    Q_PROPERTY(QString teamName MEMBER teamName)
    Q_PROPERTY(int season MEMBER season)
    Q_PROPERTY(int day MEMBER day)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString lastSave MEMBER lastSave)
    Q_PROPERTY(int maillotType MEMBER maillotType)
    Q_PROPERTY(QString maillotC1 MEMBER maillotC1)
    Q_PROPERTY(QString maillotC2 MEMBER maillotC2)
public:
    int code = 0;
    bool isUsed = false;
    bool isLatest = false;  ///< played last of all
    bool isHub = false;     ///< the club is led from headquarters
    bool isNewer = false;   ///< only a newer version of the game can open it
    QString teamName;
    int season = 0;
    int day = 0;
    int country = 0;
    QString lastSave;
    int maillotType = 0;
    QString maillotC1;
    QString maillotC2;
    bool operator==(const SlotRow&) const = default;
};

/// A database that a career can start from.
struct BaseRow {
    Q_GADGET
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(bool isAvailable MEMBER isAvailable)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString user MEMBER user)
    Q_PROPERTY(QString description MEMBER description)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(bool isChanged MEMBER isChanged)
    Q_PROPERTY(bool isWomens MEMBER isWomens)
    Q_PROPERTY(bool hasUnsaved MEMBER hasUnsaved)
    Q_PROPERTY(QString date MEMBER date)
    Q_PROPERTY(QVariantList kits MEMBER kits)
public:
    int code = 0;
    bool isAvailable = false;
    QString name;  ///< empty for a world that the player made from the original
    QString user;
    QString description;
    bool isOwn = false;      ///< the player made it
    bool isChanged = false;  ///< he has changed somebody else's
    bool isWomens = false;
    bool hasUnsaved = false;  ///< changes wait in the editor, or in a free place, a whole new world
    QString date;             ///< when it came
    QVariantList kits;        ///< of its three best teams, for a `KitRow`
    bool operator==(const BaseRow&) const = default;

    QString title() const;  ///< the name, or what stands for it
};

/// `lastPlayed` is a slot, or 0 if nobody knows.
QList<SlotRow> slotRows(const QList<GameDataItem>& gameData, int lastPlayed);
constexpr int firstCustomBase = 3;  ///< code of the first one that isn't the game's own

/// The preference that tells of changes that aren't saved: the place of their world, negative if it is a new
/// one; 0 for none.
constexpr auto unsavedWorld = "UnsavedWorld";

/// The player's worlds lie in `folder`; `unsaved` is the preference.
QList<BaseRow> baseRows(const QList<DBDataItem>& dbData, const QString& folder, int unsaved = 0);
