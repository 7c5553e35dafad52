/*
 * Checks the race picture at both ends of what a machine can do. The first test draws a road as an
 * item in a real window and reads colours from the grabbed image. The second plays through a
 * loading note kept in the preferences: building a picture sets it, and leaving the race, putting
 * the game away or riding on long enough clears it. A picture that finds the note of an earlier
 * run does not load its scene until it is told to try again.
 */
#include "calendar_races.h"
#include "engine.h"
#include "game_window.h"
#include "patience.h"
#include "picture_scene.h"
#include "player_presence.h"
#include "preferences.h"
#include "race_picture.h"
#include "random.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

TEST(RoadPicture, ShowsAPaintedRoadWhereThereIsNo3D) {
    const QTemporaryDir saves;
    Engine engine(saves.path());
    GameWindow window(engine);
    const QList<RaceItem> route = buildCalendar(WORLD_DATA).front().roads.front();
    SeededRandom chance(1);
    const Course course(route, chance);
    RacePicture picture(course, {.route = route});
    picture.show({{.code = 1}, {.code = 2}}, 1);
    picture.follow(2);

    QQmlComponent component(static_cast<QQuickView&>(window).engine());
    component.setData("import Dossard\nRoadPicture { width: 1280; height: 720 }", QUrl("qrc:/Dossard/"));
    // The caller owns what the component creates. setParentItem only gives it a place to be drawn
    // in, so the pointer still deletes the item, before the picture and the window it uses.
    const std::unique_ptr<QObject> item(
        component.createWithInitialProperties({{"picture", QVariant::fromValue(&picture)}}));
    ASSERT_TRUE(item) << qPrintable(component.errorString());
    qobject_cast<QQuickItem*>(item.get())->setParentItem(window.contentItem());
    window.resize(1280, 720);
    window.show();
    const QImage shown = window.grabWindow();
    // Both points lie on the middle column, one near the top and one near the bottom of the 720
    // rows. Sky has to be clearly blue, road nearly grey and dark.
    const QColor sky = shown.pixelColor(640, 60), road = shown.pixelColor(640, 660);
    EXPECT_GT(sky.blue(), sky.red() + 40);
    EXPECT_LT(std::abs(road.blue() - road.red()), 30);
    EXPECT_LT(road.lightness(), 110);
}

/// The system ends a game that takes too much memory, without a word to it.
TEST(RoadPicture, IsNotLoadedAgainIfThatHasEndedTheGame) {
    const QTemporaryDir saves;
    const QString file = saves.filePath("preferences.json");
    const QList<RaceItem> route = buildCalendar(WORLD_DATA).front().roads.front();
    SeededRandom chance(1);
    const Course course(route, chance);
    Preferences settings(file);
    const auto begin = [&](Preferences& known) {
        auto picture = std::make_unique<RacePicture>(course, PictureLook{.route = route});
        // Comes before build, so that the picture knows where to look for an old note and leave
        // its own.
        picture->rememberIn(known);
        picture->build();
        return picture;
    };
    auto left = begin(settings);
    PlayerPresence::shared().setAway(true);
    EXPECT_FALSE(Preferences(file).has(RacePicture::loadingNote)) << "he puts the game away, and ends it";
    PlayerPresence::shared().setAway(false);
    // Reads the file while the first picture is still there, so it keeps the note as a game that
    // ended at this moment would leave it. Resetting the picture afterwards does not change this
    // copy.
    Preferences afterwards(file);
    left.reset();
    EXPECT_FALSE(begin(settings)->wasTooLarge()) << "the player has left the race meanwhile";

    auto next = begin(afterwards);
    EXPECT_TRUE(next->wasTooLarge());
    // Gives a scene time to appear, as loading need not be over when build returns.
    rest(200);
    EXPECT_FALSE(next->scene());
    next->tryAgain();
    next->build();
    ASSERT_TRUE(eventually([&] { return next->scene() != nullptr; }));
    for (int frame = 0; frame < 4; ++frame) next->scene()->frame(0.05, 1.6);
    EXPECT_TRUE(afterwards.has(RacePicture::loadingNote)) << "the road ahead takes more";
    // 1550 steps, which is 31 seconds at 50 steps a second.
    constexpr int longEnough = 31 * 50;  // physics steps
    for (int step = 0; step < longEnough; ++step) next->show({{.code = 1}}, 1);
    EXPECT_FALSE(afterwards.has(RacePicture::loadingNote));
}

}  // namespace
