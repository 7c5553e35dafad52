#pragma once

#include "portrait_painter.h"
#include "rider_records.h"
#include "staff_records.h"

#include <QHash>
#include <QStringList>

#include <array>

class SQLiteControl;

/// Gives everybody in a career a picture of his own, in the kit of his team: an address for a `Portrait`. It
/// says how somebody looks, and is painted when he comes into view. So a list shows at once, and its faces
/// follow.
class AvatarMaker1 {
public:
    SQLiteControl* sqLite = nullptr;
    int sexAvatar = 0;  ///< 1 in the women's world

    /// The pictures of a list, in its order.
    QStringList Data(const QList<RiderItem>& riders) const;
    QString TakeGeneralShot(const RiderItem& rider) const;
    /// `code` is the key in the table of his kind.
    QString TakeGeneralShot(StaffKind kind, int code, int age, int country, int team) const;

    /// The groups of looks that are usual in a country, for `drawFace`.
    const std::array<int, 3>& looksOf(int country) const;

    /// Reads a team's kit again when it is next needed.
    void Reload(int team) { kits_.remove(team); }

private:
    const KitLook& kitOf(int team) const;

    // As they are asked for
    mutable QHash<int, KitLook> kits_;              // by team
    mutable QHash<int, std::array<int, 3>> looks_;  // by country
};
