#include "sample_avatars.h"

#include "avatar_maker2.h"
#include "avatar_maker3.h"
#include "avatar_maker_legacy.h"
#include "engine.h"
#include "maniqui.h"
#include "random.h"
#include "rider_body.h"
#include "test_avatar.h"

#include <QQmlPropertyMap>

namespace {

constexpr int shown = 48;
constexpr double batchTime = 4;  // s

Maniqui* mannequin(Engine& engine) {
    auto* made = new Maniqui({"0b2a6f", "ffd105", "14161c", "ffd105"});
    made->setParent(&engine);
    return made;
}

}  // namespace

QObject* sampleShortFaces(Engine& engine) {
    SeededRandom random(5);
    const RandomScope scope(random);
    auto* maker = engine.create<AvatarMaker2>();
    for (int i = 0; i < shown; ++i) maker->myFaceArray.append(maker->GenerateFaceData(i * 3 / shown));
    const QColor tee("#1fa3e0");
    maker->Data(true, tee, Qt::white);
    engine.advance(batchTime);
    maker->TakeGeneralShot("1234355555555555555555555", tee, Qt::white);
    return maker;
}

QObject* sampleMensHairOnWomen(Engine& engine) {
    SeededRandom random(5);
    const RandomScope scope(random);
    auto* maker = engine.create<AvatarMaker3>();
    for (int i = 0; i < shown; ++i) maker->myFaceArray.append(drawFace({1 + i % 5, 1, 1}));
    maker->Data(true, "#ffffff", "#7a1f3d", 6);
    engine.advance(batchTime);
    maker->Go();
    return maker;
}

QObject* sampleFirstAvatar(Engine& engine) {
    auto* maker = engine.create<AvatarMakerLegacy>();
    engine.advance(1);
    auto* screen = new QQmlPropertyMap(&engine);
    screen->insert("middleShot", maker->avatar());
    screen->insert("myTexture", QStringList());
    return screen;
}

QObject* samplePodium(Engine& engine) {
    using Place = Test_Avatar::Place;
    const auto stand = [&](Place place, const QString& face, int pattern, const char* first,
                           const char* second) {
        return QVariant::fromValue<QObject*>(engine.create<Test_Avatar>([&](Test_Avatar& rider) {
            rider.place = place;
            rider.st1 = face;
            rider.m1 = rider.c2 = first;
            rider.m2 = second;
            rider.c1 = "#14161c";
            rider.tipoMallot = pattern;
            rider.tipoCullot = pattern % 7;
        }));
    };
    auto* screen = new QQmlPropertyMap(&engine);
    screen->insert("riders",
                   QVariantList{stand(Place::Loser, "311425574747554655554565575", 2, "#0a8f5b", "#ffffff"),
                                stand(Place::Winner, "122436391281438336525539247", 6, "#e4032e", "#ffffff"),
                                stand(Place::Loser, "203415574747554655554565575", 4, "#ffd105", "#0b2a6f")});
    engine.advance(3);
    return screen;
}

QObject* samplePlainMannequin(Engine& engine) { return mannequin(engine); }

QObject* sampleMannequin(Engine& engine) {
    Maniqui* shownKit = mannequin(engine);
    for (const char* region : {"Torso", "Clavicula", "CuelloLado", "CuelloAtras", "Espalda",
                               "FrenteBajoIzquierda", "FrenteBajoDerecha", "Lados", "Guantes", "Zapatillas"})
        shownKit->ToggleClick(region);
    shownKit->ToggleClick("Hombro", 1);
    shownKit->UpdateManiqui({26, 41, 58, 33, 0});
    return shownKit;
}
