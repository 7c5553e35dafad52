#include "engine.h"
#include "log.h"
#include "online_adds.h"
#include "rewarded_video.h"
#include "service_addresses.h"
#include "stand_in_service.h"

#include <gtest/gtest.h>

namespace {

class OnlineTokens : public testing::Test {
protected:
    // Shortens each request to the last part of its path and the query, so that the changing host
    // and port of the service don't matter.
    QList<QString> asked() const {
        QStringList paths;
        for (const QUrl& url : service.asked) paths.append(url.fileName() + '?' + url.query());
        return paths;
    }

    LogCapture log;
    qint64 clock = 0;  // ms that the device's clock was put on
    Engine engine;
    StandInService service;
    RewardedVideo* video = engine.create<RewardedVideo>();
    OnlineAdds* lobby = engine.create<OnlineAdds>([this](OnlineAdds& made) {
        made.video = video;
        made.onlinePath = ServiceAddresses::servicePath(service.host().toUtf8());
        made.UserCode = 4711;
    });
};

TEST_F(OnlineTokens, VideoWatchedToItsEndAddsOne) {
    lobby->ShowRewardedVideoAd();
    // Half a second before the end nothing may be asked; the next step goes half a second past it.
    engine.advance(RewardedVideo::length - 0.5);
    EXPECT_TRUE(asked().isEmpty());
    engine.advance(1);
    EXPECT_EQ(asked(), QStringList("SumarTokenOnline?UserCode=4711"));
}

TEST_F(OnlineTokens, AVideoIsPaidOnceTheLeagueIsBack) {
    const QString pay = "/PNX/PNX-Online/Main.svc/SumarTokenOnline";
    lobby->ShowRewardedVideoAd();
    // No answer is prepared for the payment, so it fails after one request and remains owed.
    engine.advance(RewardedVideo::length + 0.5);
    ASSERT_EQ(asked().size(), 1);

    // A second lobby for the same user stands for a later visit. It has no video, so its requests
    // can come from the debt alone.
    auto* next = engine.create<OnlineAdds>([this](OnlineAdds& made) {
        made.onlinePath = lobby->onlinePath;
        made.UserCode = 4711;
    });
    const auto comeBack = [&] {
        engine.create<Component>()->run(next->payOwed());
        engine.advance(0.5);
    };
    comeBack();
    EXPECT_EQ(asked().size(), 2);
    service.answers[pay] = {R"("101")"};
    comeBack();
    EXPECT_EQ(next->TokenValue, "101");
    // The payment succeeded as the third request, and this visit must not add a fourth.
    comeBack();
    EXPECT_EQ(asked().size(), 3) << "paid once";
}

TEST_F(OnlineTokens, AVideoIsPaidOnceAlsoIfTheAnswerIsLost) {
    int left = 4;  // as the league says
    lobby->signIn = [&]() -> Task {
        lobby->videosLeft = left;
        co_return;
    };
    lobby->ShowRewardedVideoAd();
    engine.advance(RewardedVideo::length + 0.5);
    ASSERT_EQ(asked().size(), 1);
    // The league now counts one video fewer, so it did receive the payment although the answer was
    // lost. Asking again would pay twice, and the number of requests has to stay at 1.
    left = 3;
    for (int i = 0; i < 2; ++i) {
        engine.advance(20);
        lobby->run(lobby->payOwed());
    }
    engine.advance(1);
    EXPECT_EQ(asked().size(), 1);
}

TEST_F(OnlineTokens, OtherVideosAddNone) {
    lobby->ShowRewardedVideoAd();
    video->skip();
    engine.advance(5);

    video->breaksOff = true;
    lobby->ShowRewardedVideoAd();
    engine.advance(1.1);
    EXPECT_TRUE(video->excusePanel()->isOpen());
    engine.advance(5);

    video->hasVideo = false;
    lobby->ShowRewardedVideoAd();
    EXPECT_FALSE(video->panel()->isOpen());
    EXPECT_TRUE(video->excusePanel()->isOpen());
    engine.advance(5);
    EXPECT_FALSE(video->excusePanel()->isOpen());
    EXPECT_TRUE(asked().isEmpty());
}

TEST_F(OnlineTokens, TheNextVideoTakesThreeMinutesInAllScenesAndAfterTheGameWasClosed) {
    // Ties the device's clock to the engine's, so that advance() also shortens the wait; `clock`
    // can shift it on top of that.
    engine.setDeviceTime(
        [this, start = engine.deviceTime()] { return start.addMSecs(engine.now() + clock); });
    // Returns 1 if the video was earned. When the wait isn't over it shows nothing and returns 0,
    // but time moves on by a video's length all the same.
    const auto watch = [&](RewardedVideo& from) {
        int rewards = 0;
        if (from.isReady())
            from.show(
                [&](RewardedVideo::Result result) { rewards += result == RewardedVideo::Result::finished; });
        engine.advance(RewardedVideo::length + 0.1);
        return rewards;
    };
    video->show([](RewardedVideo::Result) {});
    video->skip();
    engine.advance(1);
    EXPECT_EQ(video->timeLeft(), "") << "nothing was earned";
    EXPECT_EQ(watch(*video), 1);
    EXPECT_EQ(video->timeLeft(), "3:00");
    EXPECT_EQ(watch(*video), 0);

    auto* later = engine.create<RewardedVideo>();
    int looks = 0;
    QObject::connect(later, &RewardedVideo::waited, [&] { ++looks; });
    engine.advance(60);
    // Of the 180 seconds, 60 passed just now and the rest during the refused attempt before. A new
    // object shows the same countdown, so the wait isn't kept in the video object.
    EXPECT_EQ(later->timeLeft(), "1:57");
    EXPECT_GE(looks, 59) << "buttons count down";
    EXPECT_EQ(watch(*later), 0);
    engine.advance(115);
    EXPECT_EQ(later->timeLeft(), "");
    EXPECT_EQ(watch(*later), 1);

    engine.advance(1);
    // One hour back, a second after a reward. Counted plainly, the wait would grow by that hour;
    // instead the next video is ready at once.
    clock = -3'600'000;
    EXPECT_TRUE(later->isReady()) << "the clock was put back";
}

TEST_F(OnlineTokens, BalanceIsShownAsABareNumber) {
    // Quotes and square brackets are taken off while braces stay, so [{"7"}] is shown as {7}.
    for (const auto& [body, shown] : {std::pair{"\"12\"", "12"}, {R"("[{\"7\"}]")", "{7}"}, {"3", "3"}}) {
        service.answers["/PNX/PNX-Online/Main.svc/GetTokens"] = {body};
        lobby->Leyenda.open();
        lobby->cerrarLeyendaYActualizar();
        engine.advance(0.5);
        EXPECT_EQ(lobby->TokenValue, shown);
        EXPECT_FALSE(lobby->Leyenda.isOpen());
    }
    service.answers.clear();
    // The 3 from the last round has to disappear as well, rather than stay as an outdated balance.
    lobby->cerrarLeyendaYActualizar();
    engine.advance(0.5);
    EXPECT_EQ(lobby->TokenValue, "") << "a page that says what went wrong is no number";
}

}  // namespace
