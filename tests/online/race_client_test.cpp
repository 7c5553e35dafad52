/*
 * Plays the online race from the player's side: orders, the group that is looked at, lost
 * connections, a move to another host, the result, the podium and the lobby. Many tests admit the
 * player, tell him either the host's own state or one with hand-written groupString and
 * raceString, advance the engine so that the client takes it in, and read the client's properties.
 * Where a host is lost or replaced, a StandInService at mainPath answers by path and keeps in
 * asked what was called.
 */
#include "race_case.h"

#include "interface_language.h"
#include "loading_canvas.h"
#include "online_field.h"
#include "patience.h"
#include "podium_scene.h"
#include "stand_in_service.h"

#include <QRegularExpression>

using OnlineRaceScreen = RaceCase;

TEST_F(OnlineRaceScreen, ShowsTheRaceAndSendsOrders) {
    EXPECT_FALSE(client->property("isRiding").toBool());
    admit();
    ride(30);
    EXPECT_TRUE(client->property("isRiding").toBool());
    ASSERT_EQ(client->myTeamRiders().size(), 8);
    EXPECT_EQ(client->property("playerCount").toInt(), 10);
    EXPECT_EQ(client->property("race").value<LiveStage>().stage, host.stage().stage);

    // Drops whatever was said on the way in, so that the counts below are of these calls alone.
    orders.clear();
    const int chosen = client->myTeamRiders()[2];
    client->SelectRider(chosen);
    client->ChangeMaxEffort(1);
    client->ChangeMaxEffort(1);
    EXPECT_EQ(orders.size(), 1) << "the same again is no order";
    EXPECT_TRUE(client->property("isLimitSent").toBool()) << "until the host has answered";
    // None of these seven calls may send an order or move the choice. Groups count from 1, so 0
    // and 10'000 lie beyond both ends.
    client->ChangeMaxEffortButton(85);
    client->ChangePullEffortButton(1000);
    client->SelectRider(7);
    client->TryFastAnswer(7);
    client->ShowGroup(0);
    client->ShowGroup(10'000);
    client->ShowClas(17);
    EXPECT_EQ(orders.size(), 1) << "what nobody can order";
    EXPECT_EQ(client->property("rider").value<OwnRoadRider>().code, chosen);

    // ride doesn't pass orders to the host, so its texts go on with the old limit. After four of
    // them the client has stopped waiting for an answer and shows a headline instead.
    ride(4);
    EXPECT_FALSE(client->property("isLimitSent").toBool());
    EXPECT_TRUE(client->property("hasHeadline").toBool())
        << "this host obeys nobody, and the player hears of it";
}

TEST_F(OnlineRaceScreen, FollowsTheHeadOfTheRaceOnceTheChosenRiderHasGivenUp) {
    admit();
    const int chosen = client->myTeamRiders().first();
    PublishedRace race = host.state();
    // The fourth field is in metres: 60000 is read back as km 60 below.
    race.groupString = "0-223-43-60000-103-0";
    // The fifth field puts him in group 2, while groupString has a single group. With no metres
    // and no group of his own to show, the client has to fall back on the head of the race.
    race.raceString = QByteArray::number(chosen) + "-101-0-0-2-450-1-80-100-0-0-0-0-0";
    PracticeHost::tell(*player, race);
    engine.advance(0.35);
    ASSERT_TRUE(client->property("rider").value<OwnRoadRider>().isIn);
    EXPECT_EQ(client->property("group").value<RoadGroupFacts>().km, 60);
}

/// Riders roll on behind the line.
TEST_F(OnlineRaceScreen, CountsNoFurtherThanTheFinish) {
    admit();
    PublishedRace race = host.state();
    const double length = client->followed().length;
    race.groupString = "0-223-43-60000-103-0";
    race.raceString = QString("%1-101-%2-43-1-%3-5-80-100-0-0-0-0-0")
                          .arg(client->myTeamRiders().first())
                          .arg(1000 * length + 3000, 0, 'f', 0)
                          .arg(OnlineOrder::finished + 1)
                          .toUtf8();
    PracticeHost::tell(*player, race);
    engine.advance(0.35);
    const auto stats = client->property("stats").value<OnlineStats>();
    EXPECT_EQ(stats.km, length);
    EXPECT_EQ(stats.speed, 0);
}

/// Groups are numbered from the front: whenever somebody gets away or is caught, the others' numbers change.
TEST_F(OnlineRaceScreen, StaysWithTheGroupThatIsLookedAt) {
    admit();
    QList<int> codes;
    for (const RaceRider& rider : client->followed().riders().mid(0, 8)) codes.append(rider.RiderCode);
    // Hides the fixture's ride. Takes the group of each of the eight riders and sends as many
    // group lines as the highest number: {1, 1, 1, 2, 2, 3, 3, 3} makes three. Riders left out of
    // the text count in the first group.
    const auto ride = [&](const QList<int>& groups) {  // of each rider
        PublishedRace race = host.state();
        QByteArrayList riders, lines(*std::ranges::max_element(groups), "0-2-43-60000-103-0");
        for (int i = 0; i < groups.size(); ++i) {
            riders.append(
                QString("%1-101-60000-43-%2-0-1-80-90-70-70-100-0-0").arg(codes[i]).arg(groups[i]).toUtf8());
        }
        race.raceString = riders.join('!');
        race.groupString = lines.join('!');
        PracticeHost::tell(*player, race);
        engine.advance(0.35);
    };
    const auto listed = [&] { return client->property("listed").value<QAbstractListModel*>()->rowCount(); };
    const auto number = [&] { return client->property("shownGroup").toInt(); };
    // Group 2 holds the fourth and fifth rider; the steps below follow these two.
    ride({1, 1, 1, 2, 2, 3, 3, 3});
    client->ShowGroup(2);
    EXPECT_EQ(listed(), 2);
    // Only the first rider is still in front, so the same two are now group 3.
    ride({1, 2, 2, 3, 3, 4, 4, 4});
    EXPECT_EQ(std::pair(number(), listed()), std::pair(3, 2)) << "somebody has got away in front";
    // The two are split: the fourth rider is in group 1, the fifth alone in group 2. The view goes
    // with the fourth, and lists four of the eight along with the others.
    ride({1, 1, 1, 1, 2, 3, 3, 3});
    const int others =
        static_cast<int>(client->followed().riders().size() - codes.size());  // all in the first
    EXPECT_EQ(std::pair(number(), listed()), std::pair(1, others + 4)) << "one of the two was caught";
    ride({1, 1, 1, 1, 1, 1, 1, 1});
    EXPECT_EQ(std::pair(number(), listed()), std::pair(1, others + 8)) << "all ride together";

    client->CloseSide();
    ride({1, 1, 1, 2, 2, 3, 3, 3});
    // What groupOrder gives is no position but a value that stays with the group: taken while the
    // group was second, it still opens it as number 3 after somebody has got away.
    const int second = client->property("groupOrder").value<QList<int>>().value(1);
    ride({1, 2, 2, 3, 3, 4, 4, 4});
    client->ShowGroupPopup(second);
    EXPECT_EQ(number(), 3);
}

/// As the help says.
TEST_F(OnlineRaceScreen, EndsAnOrderThatIsPressedAgain) {
    admit();
    const int chosen = client->myTeamRiders().first();
    // Each order that can be under way, with the button that gives it.
    const std::pair<int, void (RaceClient::*)()> cases[] = {
        {OnlineOrder::pull, &RaceClient::PullButtonControl}, {OnlineOrder::echelon, &RaceClient::TryAb}};
    for (const auto& [order, press] : cases) {
        SCOPED_TRACE(order);
        PublishedRace race = host.state();
        race.groupString = "0-223-43-60000-103-0";
        race.raceString =
            QString("%1-101-60000-43-1-%2-1-80-90-100-100-99-0-0").arg(chosen).arg(order).toUtf8();
        PracticeHost::tell(*player, race);
        engine.advance(0.35);
        EXPECT_EQ(client->property("rider").value<OwnRoadRider>().limitStep, 3) << "99 % is as good as all";
        orders.clear();
        std::invoke(press, client);
        // The player is asked directly for a cancel, to have bytes to compare with. orders[0] is
        // what the button sent while its order was under way, orders[1] this cancel; equal bytes
        // mean that the second press ends the order.
        player->CmdCancelPull(user, chosen);
        ASSERT_EQ(orders.size(), 2);
        EXPECT_EQ(orders[0], orders[1]);
    }
}

/// Orders that nobody hears are not sent.
TEST_F(OnlineRaceScreen, TellsOfALostConnectionAndGoesOn) {
    admit();
    ride(5);
    client->ConnectionChanged(false);
    EXPECT_TRUE(client->property("isLost").toBool());
    orders.clear();
    // This press must leave no trace. If it were remembered as sent, the same limit after the
    // connection is back would be taken for a repetition and swallowed, and the count below would
    // be 0.
    client->ChangeMaxEffort(1);
    EXPECT_TRUE(orders.isEmpty());
    client->ConnectionChanged(true);
    EXPECT_FALSE(client->property("isLost").toBool());
    client->ChangeMaxEffort(1);
    EXPECT_EQ(orders.size(), 1);
}

/// Another host has taken the race over.
TEST_F(OnlineRaceScreen, FollowsItsRaceToAnotherHost) {
    StandInService service;
    client->mainPath = "https://" + service.host() + '/';
    // Code tells which race it is; IP, Port and Pass tell where it is and how to get in, and only
    // these may change when the host does.
    token->Code = 7;
    token->IP = "localhost";
    token->Port = 1;
    token->Pass = "old";
    // Each try moves the engine on by a second, so that what the client does by the engine's clock
    // gets its turn while the service answers.
    const auto isAsked = [&](qsizetype times) {
        return eventually([&] {
            engine.advance(1);
            return service.asked.size() >= times;
        });
    };
    // The answer is a JSON string that holds JSON itself, hence the escaped quotes within the raw
    // literal.
    service.answers["/ObtainRegisteredRaceData"] = {R"("[{\"Code\":8,\"IP\":\"localhost\",\"Port\":2}]")"};
    client->ConnectionChanged(false);
    // Waiting for a second call gives the first answer time to be taken in before the port is
    // looked at.
    ASSERT_TRUE(isAsked(2));
    EXPECT_EQ(token->Port, 1) << "that is another race";
    service.answers["/ObtainRegisteredRaceData"] = {
        R"("[{\"Code\":7,\"IP\":\"localhost\",\"Port\":2,\"Pass\":\"new\"}]")"};
    EXPECT_TRUE(eventually([&] {
        // Both have to arrive: a new port with the old password would not do.
        engine.advance(1);
        return token->Port == 2 && token->Pass == "new";
    }));
    EXPECT_NE(client->myPlayer, player.get()) << "it calls there";
}

/// The host is there again, but was silent for so long that it has lost the race.
TEST_F(OnlineRaceScreen, LeavesAHostThatHasLostItsRace) {
    StandInService service;
    client->mainPath = "https://" + service.host() + '/';
    token->Code = 7;
    token->Port = 1;
    service.answers["/ObtainRegisteredRaceData"] = {R"("[{\"Code\":7,\"IP\":\"localhost\",\"Port\":2}]")"};
    // The connection itself is up. It is the kick with noSuchRace that makes the client look for
    // its race elsewhere, and the token goes from port 1 to 2.
    client->ConnectionChanged(true);
    client->KickMe(RaceKick::noSuchRace);
    EXPECT_TRUE(eventually([&] {
        engine.advance(1);
        return token->Port == 2;
    }));
    // The first kick is kept from the player, since there was another host to go to.
    EXPECT_FALSE(client->property("kickPanel").value<Panel*>()->isOpen());
    // It is the same there.
    client->KickMe(RaceKick::noSuchRace);
    // The service still names port 2, where the token already points. There is nowhere else to go,
    // so this time the panel opens with the reason.
    EXPECT_TRUE(eventually([&] {
        engine.advance(1);
        return client->property("kickPanel").value<Panel*>()->isOpen();
    }));
    EXPECT_EQ(client->property("kickReason").toInt(), RaceKick::noSuchRace);
}

/// Its host is gone, and nobody takes it over.
TEST_F(OnlineRaceScreen, TellsThatItsRaceIsOffAndPaidBack) {
    StandInService service;
    client->mainPath = "https://" + service.host() + '/';
    token->Code = 7;
    engine.create<OnlineLink>();
    // Sets the balance and the seat together, then waits for four more calls. Counting starts from
    // the calls made so far, so that none from before the new answers is taken for one after them.
    const auto answer = [&](int tokens, const char* seat) {
        service.answers["/UserCheck"] = {
            QString(R"("[{\"UserCode\":101,\"OnlineTokens\":%1}]")").arg(tokens).toUtf8()};
        service.answers["/ObtainRegisteredRaceData"] = {seat};
        const qsizetype asked = service.asked.size();
        return eventually([&] {
            engine.advance(1);
            return service.asked.size() >= asked + 4;
        });
    };
    const auto* kick = client->property("kickPanel").value<Panel*>();
    client->ConnectionChanged(false);
    // The race is still listed, though with no address, and the balance is unchanged: the client
    // must go on waiting.
    ASSERT_TRUE(answer(75, R"("[{\"Code\":7}]")"));
    EXPECT_FALSE(kick->isOpen());
    // Now the seat is no longer found and the balance has gone from 75 to 100, which together make
    // the race cancelled.
    answer(100, R"("NF")");
    EXPECT_TRUE(eventually([&] {
        engine.advance(1);
        return kick->isOpen();
    }));
    EXPECT_EQ(client->property("kickReason").toInt(), RaceKick::cancelled);
    // The sign of a lost connection goes off as well, so that the two messages don't stand side by
    // side.
    EXPECT_FALSE(client->property("isLost").toBool());
}

/// Who is in doesn't count as gone: what the others have lost to him is what the result will say, but for the
/// last of their way. Nobody's gap jumps where the road gets steep.
TEST(OnlineTimeTrial, ShowsGapsThatTheResultConfirms) {
    PracticeHost host(PACKAGE_FOLDER, 6, 1);
    FollowedRace race;
    race.isTrial = true;
    race.length = host.stage().length;
    race.setPlayers(host.players());
    race.setRiders(host.riders(), {});
    // Reads a gap back into seconds: 2' 5'' gives 125, and 45'' gives 45, since minutes that
    // aren't there convert to 0. A text of another form gives 0 too.
    const auto secondsOf = [](const QString& text) {
        static const QRegularExpression gap("^(?:(\\d+)' )?(\\d+)''$");
        const QRegularExpressionMatch parts = gap.match(text);
        return 60 * parts.captured(1).toInt() + parts.captured(2).toInt();
    };
    QHash<int, int> shown;  // of each, when he was seen last on the road
    while (!host.isOver()) {
        host.second();
        race.read(host.state());
        for (const LoneRide& ride : loneRides(race)) {
            const int seconds = secondsOf(ride.gap);
            // Who hasn't been seen yet has 0 here, so a first gap may be 15 s at most, and from
            // then on a gap may move by no more than that between two states.
            EXPECT_NEAR(seconds, shown.value(ride.code), 15) << ride.code << " at " << ride.km;
            shown[ride.code] = seconds;
        }
    }
    const QList<QByteArray> result = host.result().ClasString.split('!');
    const int winnersTime = result[0].split('-')[2].toInt();
    int last = 0;
    for (const QByteArray& line : result) {
        const QList<QByteArray> fields = line.split('-');
        // The third field is the time in seconds. With 3000 for the winner and 3090 on this line,
        // the gap shown last must lie between 75 and 105.
        last = shown.value(fields[0].toInt());
        EXPECT_NEAR(last, fields[2].toInt() - winnersTime, 15) << line.constData();
    }
    // The last line of the result must be more than two minutes down, or gaps that stay near 0
    // could pass as right.
    EXPECT_GT(last, 120);
}

/// Whoever has seen the winner can decide whether to wait for the last riders.
TEST_F(OnlineRaceScreen, SaysHowLongTheResultTakes) {
    admit();
    ride(1);
    EXPECT_FALSE(client->property("areAllIn").toBool());
    QList<std::pair<int, int>> told;  // when, and how many minutes
    int second = 0;
    for (; second < 5000 && !host.isOver(); ++second) {
        host.second();
        // Only each fifth second is told, and nothing once the race is over. The loop still counts
        // that final second, so that second ends as the time of the result.
        if (host.isOver() || second % 5 != 0) continue;
        PracticeHost::tell(*player, host.state());
        engine.advance(7);  // so that no other news is left
        const auto news = client->property("headline").value<OnlineNews>();
        if (news.word == "txtResultIn") told.append({second, news.rider.toInt()});
    }
    // Without this, an empty list would pass the loop below unchecked.
    ASSERT_GT(told.size(), 8);
    // News at second 1200 of a race that ends at 1800 should say 10 minutes; whole numbers from 9
    // to 11 pass.
    for (const auto& [when, minutes] : told) EXPECT_NEAR(minutes, (second - when) / 60.0, 1.5) << when;
}

TEST_F(OnlineRaceScreen, EndsWithTheResultThePodiumAndTheLobby) {
    admit();
    ride(3);
    PublishedRace last;
    for (int second = 0; second < 5000 && !host.isOver(); ++second) {
        // Taken before the host moves on, so that it ends as the last state in which the race was
        // still running.
        last = host.state();
        host.second();
    }
    ASSERT_TRUE(host.isOver());
    PracticeHost::tell(*player, last);
    engine.advance(0.35);
    auto* riders = client->property("riders").value<QAbstractListModel*>();
    // A copy from before the result comes in: the arrivals compared below must be those that the
    // race itself has shown.
    const QList<OwnRoadRider> own = static_cast<Rows<OwnRoadRider>*>(riders)->list();
    const OnlineEndData end = host.result();
    // Adds two rider lines that are too short and a player whom nobody knows. They must be left
    // out: 224 riders in teams of eight make 28 teams.
    client->ClasReceived(end.ClasString + "!x!1-2", end.PlayerString + "!999-1-1-1", end.PointCode,
                         end.MountCode);
    auto& result = *client->property("result").value<OnlineResult*>();
    EXPECT_EQ(result.riderRows()->size(), 224);
    EXPECT_EQ(result.teamRows()->size(), 28);
    EXPECT_EQ(result.riderRows()->at(0).riderCode, end.ClasString.split('-')[0].toInt());
    EXPECT_GT(result.best().place, 0);
    EXPECT_NE(std::ranges::find(own, result.best().place, &OwnRoadRider::arrival), own.end())
        << "the race has said so before";

    // The first way out counts. Leaving the race would lead to the lobby, yet the scene below is
    // the podium.
    client->GoToPodium();
    client->ExitFromRace();  // too late
    engine.advance(1);
    EXPECT_EQ(engine.scene(), podiumScene);
    EXPECT_FALSE(engine.find<OnlineToken>(OnlineToken::objectName));
    // Podium carries the codes over to the next scene, while the token of the race is gone by now.
    const auto* base = engine.find<Podium>(Podium::objectName);
    ASSERT_TRUE(base);
    EXPECT_EQ(base->cod1, end.ClasString.split('-')[0].toInt());

    // The fixture defines the podium scene as empty, so its object is made by hand.
    auto* podium = engine.create<PodiumScene>();
    engine.advance(1);
    // Goes by cod2 to the second step, whatever the order of the calls. The text zz is no colour,
    // and the name must arrive all the same.
    podium->dress({.Codigo = base->cod2, .Cara = "12", .Nombre = "Ana", .MaillotColor1 = "zz"});
    // A rider of the player's own keeps the portrait from his career, not the 12 that comes with
    // the answer.
    podium->dress({.Codigo = own.first().code, .Cara = "12"});
    EXPECT_FALSE(podium->um3->st1.isEmpty() || podium->um3->st1 == "12") << "as his manager knows him";
    podium->dress({.Codigo = 1, .Cara = "12", .Nombre = "Eva"});
    EXPECT_EQ(podium->um3->st1, "12");
    const auto steps = podium->property("steps").value<QList<PodiumStep>>();
    EXPECT_EQ(steps[0].name, "");
    EXPECT_EQ(steps[1].name, "Ana ");
    EXPECT_EQ(steps[2].name, "Eva ") << "who is nobody's code stands on the last step";
    podium->Back();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), lobbyScene);
    EXPECT_FALSE(engine.find<Podium>(Podium::objectName));
}

/// The lobby may still show the race as his, but nobody has a seat in it any more.
TEST_F(OnlineRaceScreen, ShowsTheResultToWhoComesAfterTheEnd) {
    StandInService service;
    client->mainPath = "https://" + service.host() + '/';
    QList<AnswerRecord> riders;
    for (const LeagueRider& rider : host.riders()) riders.append(AnswerRecord::of(rider));
    // This test doesn't call the fixture's admit, so the client is handed no riders; the service
    // has them for it.
    service.answers["/GetBasicPlayers"] = {LeagueAnswer::list("players", {})};
    service.answers["/GetRaceRiders"] = {LeagueAnswer::list("riders", riders)};
    while (!host.isOver()) host.second();
    const OnlineEndData end = host.result();
    // He is let in only after the race is over, and the result follows at once.
    host.admit(*player, user);
    player->RpcSendEndData(end.ClasString, end.PlayerString, end.PointCode, end.MountCode);
    engine.advance(10);
    EXPECT_EQ(client->property("result").value<OnlineResult*>()->riderRows()->size(), 224);
}

/// The career that is open may be another one by now, with other riders and shorter roads.
TEST_F(OnlineRaceScreen, IsTheSameFromEveryCareer) {
    // Leaves before it enters again, since enter replaces the player that the old client uses.
    // Returns what a career could spoil: the stage, a kit colour, the portraits and whether the
    // texts speak of women.
    const auto race = [&](int division) {
        client->ExitFromRace();
        engine.advance(1);
        enter(division);
        client->takeKit(PracticeHost::kitOf(user));
        admit();
        const auto* own = client->property("riders").value<QAbstractListModel*>();
        QStringList portraits;
        for (const OwnRoadRider& rider : static_cast<const Rows<OwnRoadRider>*>(own)->list())
            portraits.append(rider.portrait);
        const bool speaksOfWomen = InterfaceLanguage::shared().speaksOfWomen();
        return std::tuple(client->stage(), client->kitOf(5)->M1, portraits, speaksOfWomen);
    };
    const auto before = race(1);
    EXPECT_EQ(std::get<0>(before).length, host.stage().length);
    Connection career(engine.find<SQLiteControl>(SQLiteControl::objectName)->paths[0]);
    // The road of a race is in a table named X and its code, so that race 12 has X12.
    const QString road = "X" + QString::number(host.stage().raceCode);
    career.run("UPDATE " + road + " SET Km = Km / 2, Name = 'Elsewhere'");
    // Together these updates touch what the stage, the kit and the portraits could be read from;
    // the race must show none of it.
    career.run("UPDATE Races SET Name = 'Another', Country = 1, StageProfiles = '5555555555555555555555'");
    career.run("UPDATE Rider SET Surname = 'Stranger', Face = '122436391281438336525539247'");
    career.run("UPDATE Team SET M1 = '010203'");
    EXPECT_EQ(race(1), before);
    // Now the career and the language speak of women. Entering division 1 has to set the language
    // back, or the last value of the tuple would differ.
    career.run("INSERT INTO Nombres (Codigo, Nombre, Cultura) VALUES (1, ?, 1)", womensMarkerName);
    InterfaceLanguage::shared().speakOf(true);
    EXPECT_EQ(race(1), before);
    EXPECT_NE(race(2), before) << "women ride shorter stages";
}

/// Who looks after his career meanwhile finds what has happened before.
TEST_F(OnlineRaceScreen, KeepsItsNewsWhileThePlayerIsAway) {
    token->Code = 7;
    admit();
    ride(400);
    const auto news = [](const RaceClient& race) {
        return static_cast<Rows<OnlineNews>*>(race.property("messages").value<QAbstractListModel*>())->list();
    };
    // Copied while the first client is still there, since it leaves before the comparison.
    const QList<OnlineNews> before = news(*client);
    ASSERT_FALSE(before.isEmpty());
    client->ExitFromRace();
    engine.advance(1);
    // Race 7 finds its old list again; race 8 is another one and must begin with none.
    for (const int race : {7, 8}) {
        engine.create<OnlineToken>([&](OnlineToken& token) { token.Code = race; });
        auto* again = engine.create<RaceClient>([&](RaceClient& client) { client.myPlayer = player.get(); });
        engine.advance(0.1);
        EXPECT_EQ(news(*again), race == 7 ? before : QList<OnlineNews>());
    }
}

TEST_F(OnlineRaceScreen, LeavesForTheLobby) {
    admit();
    client->KickMe(77);
    EXPECT_EQ(client->property("kickReason").toInt(), RaceKick::cancelled) << "the last one that has a text";
    // Leaving takes the token away too, so the next race needs one of its own, such as enter
    // makes.
    client->ExitFromRace();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), lobbyScene);
    EXPECT_FALSE(engine.find<OnlineToken>(OnlineToken::objectName));
}
