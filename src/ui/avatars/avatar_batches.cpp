/*
 * `drawAll` fills a list of pictures across many frames and signals `drawn` after each, while
 * `drawAlone` and `drawBodyMass` work at once.
 */
#include "avatar_batches.h"

#include "random.h"

Task AvatarBatches::drawAll(bool miEquipo, Portrait portrait) {
    // A copy, so that a change of the face list between frames doesn't reach this batch.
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
