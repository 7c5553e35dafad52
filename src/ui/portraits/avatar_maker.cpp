#include "avatar_maker.h"

#include "face_pictures.h"
#include "pictures.h"
#include "random.h"
#include "rider_body.h"
#include "sqlite_control.h"

#include <array>

const KitLook& AvatarMaker1::kitOf(int team) const {
    const auto known = kits_.constFind(team);
    if (known != kits_.constEnd()) return *known;
    const TeamItem club = sqLite->GetClubData(sqLite->paths[0], team);
    const bool hasKit = club.TeamCode != 0 && !club.M1.isEmpty();
    return *kits_.insert(team, hasKit
                                   ? KitLook{club.Maillot, Pictures::color(club.M1), Pictures::color(club.M2)}
                                   : KitLook{0, "#8b97ad", "#8b97ad"});
}

QStringList AvatarMaker1::Data(const QList<RiderItem>& riders) const {
    QStringList pictures;
    for (const RiderItem& rider : riders) pictures.append(TakeGeneralShot(rider));
    return pictures;
}

QString AvatarMaker1::TakeGeneralShot(const RiderItem& rider) const {
    return riderFace(rider.Face, rider.Age, sexAvatar, kitOf(rider.TeamCode));
}

QString AvatarMaker1::TakeGeneralShot(StaffKind kind, int code, int age, int team) const {
    // Staff have no stored face: the code decides, so that everybody keeps his own.
    SeededRandom random(static_cast<int>(kind) * 100'000 + code);
    constexpr std::array looks = {1, 3, 2};
    return faceAddress({.digits = drawFace(looks, random),
                        .sex = sexAvatar,
                        .age = age,
                        .kit = kitOf(team),
                        .dress = Dress::polo});
}
