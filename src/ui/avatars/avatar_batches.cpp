#include "avatar_batches.h"

#include "random.h"

#include <QScopeGuard>

void AvatarBatches::Data(bool miEquipo) {
    run(drawInTurn(miEquipo, [](const QString& picture) { return picture; }));
}

Task AvatarBatches::waitForTurn() const {
    constexpr double turn = 0.1;  // s between two looks
    while (locked) co_await seconds(turn);
}

Task AvatarBatches::drawInTurn(bool miEquipo, Portrait portrait) {
    co_await waitForTurn();
    locked = true;
    const auto release = qScopeGuard([this] { locked = false; });
    co_await drawAll(miEquipo, std::move(portrait));
}

Task AvatarBatches::drawAll(bool miEquipo, Portrait portrait) {
    const QStringList faces = miEquipo ? myFaceArray : otherFaceArray;
    QStringList& pictures = miEquipo ? myTexture : otherTexture;
    pictures.resize(faces.size());
    for (int i = 0; i < faces.size(); ++i) {
        co_await endOfFrame();
        pictures[i] = portrait(faces[i]);
        emit drawn();
    }
    if (miEquipo) misCarasCreadas = true;
}

void AvatarBatches::drawAlone(const QString& picture) {
    middleShot = picture;
    emit drawn();
}

void AvatarBatches::drawBodyMass(int least, int most) {
    bodyMass = Random::source().between(least, most) / 100.0;
}
