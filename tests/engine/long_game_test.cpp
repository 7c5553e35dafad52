// Ten minutes of game time with a thousand components must pass in seconds and leave the same log every time.

#include "engine.h"
#include "processor_timer.h"
#include "random.h"

#include <QCryptographicHash>

#include <gtest/gtest.h>

namespace {

// Mixes repeated calls, single calls, a task and both frame hooks, so that a change in the order
// of any of them alters the random draws or the text that is hashed.
class Rider : public Component {
    Q_OBJECT
public:
    int number = 0;
    QCryptographicHash* story = nullptr;

    void start() override {
        // Spreads the riders over seven starting seconds: rider 9 drinks at 3 s, 13 s and so on.
        every(1 + number % 7, 10, &Rider::drink);
        run(ride());
    }
    void physicsStep() override { place += 0.2 + 1e-4 * number; }
    // Creeps towards the rider's number, by a hundredth of the gap each frame.
    void frame() override { speed = speed * 0.99 + 0.01 * number; }

    void drink() {
        tell("drinks");
        if (Random::source().between(1, 4) == 1) after(0.35, &Rider::attack);
    }
    void attack() { tell("attacks"); }
    Task ride() {
        // Has no end of its own; it stops when its component goes.
        for (;;) {
            co_await seconds(Random::source().real(5, 50));
            tell("turns");
        }
    }

private:
    // Place and speed go into the hash too, so a drift in the arithmetic shows as well as one in
    // the order.
    void tell(const char* event) {
        story->addData(QString("%1 %2 %3 %4 %5\n")
                           .arg(engine().now())
                           .arg(number)
                           .arg(event)
                           .arg(place)
                           .arg(speed)
                           .toUtf8());
    }

    double place = 0;
    double speed = 0;
};

QByteArray tenMinutes() {
    SeededRandom random(77);
    // Must stand before the engine, as the riders draw from Random::source(). The story also
    // stands before it, since riders keep a pointer to it.
    const RandomScope scope(random);
    QCryptographicHash story(QCryptographicHash::Sha1);
    Engine engine;
    for (int i = 0; i < 1000; ++i) {
        engine.create<Rider>([&](Rider& rider) {
            rider.number = i;
            rider.story = &story;
        });
    }
    engine.advance(600);
    return story.result();
}

TEST(LongGame, IsQuickAndRepeatable) {
    const ProcessorTimer timer;
    const QByteArray first = tenMinutes();
    RecordProperty("ms", static_cast<int>(timer.elapsed()));
    EXPECT_LT(timer.elapsed(), 30'000);  // half a second on a free machine
    EXPECT_EQ(tenMinutes(), first);
}

}  // namespace

#include "long_game_test.moc"
