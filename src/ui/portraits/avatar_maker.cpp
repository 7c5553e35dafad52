/*
 * Turns riders and staff into addresses of portraits. A rider brings his stored face text, while
 * staff get one drawn from a seed. Kits and looks come from two caches, which ask the database on
 * a miss and keep the answer, a fallback too.
 */
#include "avatar_maker.h"

#include "face_pictures.h"
#include "pictures.h"
#include "random.h"
#include "rider_body.h"
#include "sqlite_control.h"

// The reference points into the cache: use or copy it before the next insert or `Reload`.
const KitLook& AvatarMaker1::kitOf(int team) const {
    const auto known = kits_.constFind(team);
    if (known != kits_.constEnd()) return *known;
    const TeamItem club = sqLite->GetClubData(sqLite->paths[0], team);
    // Without a team code or a first colour the kit is plain grey.
    const bool hasKit = club.TeamCode != 0 && !club.M1.isEmpty();
    return *kits_.insert(team, hasKit
                                   ? KitLook{club.Maillot, Pictures::color(club.M1), Pictures::color(club.M2)}
                                   : KitLook{0, "#8b97ad", "#8b97ad"});
}

const std::array<int, 3>& AvatarMaker1::looksOf(int country) const {
    const auto known = looks_.constFind(country);
    if (known != looks_.constEnd()) return *known;
    constexpr std::array fromAnywhere = {1, 3, 2};
    const std::array<int, 3> looks = sqLite->SeleccionarRaza(sqLite->paths[0], country);
    // A first group of 0 means that the query found nothing for this country.
    return *looks_.insert(country, looks[0] > 0 ? looks : fromAnywhere);
}

QStringList AvatarMaker1::Data(const QList<RiderItem>& riders) const {
    QStringList pictures;
    for (const RiderItem& rider : riders) pictures.append(TakeGeneralShot(rider));
    return pictures;
}

QString AvatarMaker1::TakeGeneralShot(const RiderItem& rider) const {
    return riderFace(rider.Face, rider.Age, sexAvatar, kitOf(rider.TeamCode));
}

QString AvatarMaker1::TakeGeneralShot(StaffKind kind, int code, int age, int country, int team) const {
    // Staff have no stored face: the code decides, so that everybody keeps his own.
    SeededRandom random(static_cast<int>(kind) * 100'000 + code);
    // Kind 2 with code 345 has seed 200345; kinds stay apart while codes are below 100,000.
    return faceAddress({.digits = drawFace(looksOf(country), random),
                        .sex = sexAvatar,
                        .age = age,
                        .kit = kitOf(team),
                        .dress = Dress::polo});
}
