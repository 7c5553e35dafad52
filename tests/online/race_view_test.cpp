// An online race, played with a finger.

#include "online_field.h"
#include "phone_screen.h"
#include "race_case.h"
#include "wall_steps.h"
#include "words.h"

namespace {

// Lets a test write the race as it needs it: tell() sends a state to the client, and said() shows
// what an order looks like when sent, for comparison with what a press has put into orders.
class OnlineRaceView : public RaceCase {
protected:
    /// The player's riders ride in these groups and do this; the others are nowhere.
    struct Own {
        // Counted from 1, and never above the number of groups given to tell(), which uses it as
        // an index.
        int group = 1;
        int order = OnlineOrder::inGroup;
    };
    /// Groups are so many metres behind the head of the race, or each the same behind the next one.
    void tell(const QList<Own>& riders, int groups, QList<int> behind = {}) {
        // Fills up only the distances that were not given: three groups without any are at 0, 400
        // and 800 metres.
        for (int i = static_cast<int>(behind.size()); i < groups; ++i) behind.append(400 * i);
        // A copy: the host's own race does not change, and all but the two texts stays as the host
        // has it.
        PublishedRace race = host.state();
        QByteArrayList lines, groupLines;
        for (int i = 0; i < groups; ++i)
            groupLines.append(QByteArray::number(30 * i) + "-9-40-" + QByteArray::number(60'000 - behind[i]) +
                              "-100-0");
        // The entries belong to the player's riders in the order of myTeamRiders(), so there must
        // not be more of them than riders.
        for (int i = 0; i < riders.size(); ++i) {
            // The running count takes 0 to 6 metres off, so neighbours in a group don't share one
            // place. The very first rider told, if in a second group 400 metres behind, is at
            // 60000 - 400 - 1 = 59599.
            lines.append(QString("%1-101-%2-40-%3-%4-1-80-90-70-%5-100-0-0")
                             .arg(client->myTeamRiders()[i])
                             .arg(60'000 - behind[riders[i].group - 1] - ++told_ % 7)
                             .arg(riders[i].group)
                             .arg(riders[i].order)
                             .arg(pullingAt)
                             .toUtf8());
        }
        race.raceString = lines.join('!');
        race.groupString = groupLines.join('!');
        PracticeHost::tell(*player, race);
        engine.advance(0.35);
        // Whatever was sent up to here is forgotten, so a test that looks at orders after tell()
        // sees only what its own presses caused.
        orders.clear();
    }
    // Sets the collected orders aside, lets the call send its own, and puts them back, so asking
    // for the expected text leaves no trace. The result is empty if nothing was sent.
    QByteArray said(const std::function<void()>& say) {
        const QList<QByteArray> before = std::exchange(orders, {});
        say();
        const QByteArray order = orders.value(0);
        orders = before;
        return order;
    }
    int chosen() const { return client->property("rider").value<OwnRoadRider>().code; }

    // Written into every rider's text, so a test that wants another value sets it before tell().
    int pullingAt = 70;  // percent

private:
    // Counts over all calls of tell(), not within one.
    int told_ = 0;
};

/// His face over his group on the road.
QQuickItem* faceOn(PhoneScreen& phone, const QString& owner) {
    // Types written in QML carry a generated ending after "_QML" in their class name, so only the
    // beginning is compared. The way up through the parents tells a face on the wanted item from
    // the same kind of face elsewhere.
    const auto isFace = [&](const QQuickItem& item) {
        if (!QString(item.metaObject()->className()).startsWith("Portrait_QML")) return false;
        for (const QQuickItem* it = &item; it; it = it->parentItem()) {
            if (QString(it->metaObject()->className()).startsWith(owner + "_QML")) return true;
        }
        return false;
    };
    // Null if there is none, which the caller has to check.
    return phone.shown(isFace).value(0);
}

// Goes from the parent to its children and leaves out nothing, not even hidden items, which a
// caller may want to count.
void visit(const QQuickItem& item, const std::function<void(const QQuickItem&)>& found) {
    found(item);
    for (const QQuickItem* child : item.childItems()) visit(*child, found);
}

}  // namespace

TEST_F(OnlineRaceView, AnswersAnAttackFromARidersCard) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    // Only the second rider has an order that lets him answer, so the button must belong to him
    // although nobody has chosen him.
    tell({{}, {.order = OnlineOrder::answersFrom.begin()[0]}}, 1);
    const int asked = client->myTeamRiders()[1];
    engine.advance(0.5);
    phone.press(words->GetWord("txtAnswer"));
    EXPECT_EQ(orders, QList{said([&] { player->CmdAskAnswer(user, asked); })});
    // The press does two things: it sends the order and makes him the chosen rider.
    EXPECT_EQ(chosen(), asked);
}

TEST_F(OnlineRaceView, OpensTheOrdersOfARiderWhoIsPressedOnTheRoad) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    tell({{.group = 2}, {.group = 1}}, 2);
    // Closed first, so that only the tap on the face can be what opens them.
    client->CloseOrders();
    QQuickItem* face = faceOn(phone, "RaceGroupFlag");
    ASSERT_TRUE(face);
    phone.tap(face);
    EXPECT_TRUE(client->property("ordersShown").toBool());
}

/// Others form ahead before the finger comes down, or while it lies there.
TEST_F(OnlineRaceView, OpensTheGroupWhoseNameIsPressedOnTheRoad) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    const QList<int>& riders = client->myTeamRiders();
    // Searches anew at each call, with the number that the rider's group has at that moment; an
    // item or number kept from before could mean another group after tell().
    const auto nameOf = [&](int rider) {
        const auto isName = [&](const QQuickItem& item) {
            const QQuickItem* flag = item.parentItem();
            return flag && QString(flag->metaObject()->className()).startsWith("RaceGroupFlag_QML") &&
                   item.property("spoken") == QString("G%1").arg(client->groupOf(riders[rider]));
        };
        return phone.shown(isName).value(0);
    };
    // Returns 0 if the side shows no group, then closes it so that the next press starts from the
    // same view.
    const auto opened = [&] {
        const int group = client->property("side").toInt() == RaceClient::Group
                              ? client->property("shownGroup").toInt()
                              : 0;
        client->CloseSide();
        engine.advance(2);
        return group;
    };
    const auto threeGroups = [&] {
        tell({{.group = 1}, {.group = 2}, {.group = 3}}, 3, {0, 800, 1600});
        client->CloseOrders();
        engine.advance(3);
        rest(500);
        engine.advance(1);
    };
    // The new group comes in at 300 metres. Those at 800 and 1600 stay where they are on the road,
    // but go from 2 and 3 to 4 at the end: the last rider's group is now the fourth.
    const auto oneMore = [&] { tell({{.group = 1}, {.group = 3}, {.group = 4}}, 4, {0, 300, 800, 1600}); };
    threeGroups();
    for (const int rider : {0, 1, 2}) {
        ASSERT_TRUE(nameOf(rider)) << rider;
        phone.tap(nameOf(rider));
        EXPECT_EQ(opened(), client->groupOf(riders[rider]));
    }
    TouchScreen finger(phone.window());
    for (const bool isDown : {false, true}) {
        threeGroups();
        // Taken before the group forms ahead, so in the first round the finger comes down where
        // the name was seen, not where it may have gone.
        const QPointF place = Finger::place(nameOf(2)).center();
        if (isDown) finger.press(place);
        oneMore();
        if (!isDown) finger.press(place);
        rest(50);
        finger.release();
        EXPECT_EQ(opened(), 4) << "and no neighbour, " << isDown;
    }
}

/// Its panels only tell that they are pressed: the race has to listen.
TEST_F(OnlineRaceView, HearsWhatIsPressedOverTheRoad) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    tell({{.order = OnlineOrder::pull}, {.group = 2}}, 2);
    engine.advance(0.5);
    const auto side = [this] { return client->property("side").toInt(); };
    // The second entry of the list, while the first rider's group is the first.
    phone.tap(phone.shown("RoadGroupEntry").value(1));
    EXPECT_EQ(side(), RaceClient::Group);
    phone.press(words->GetWord("txtStats"));
    EXPECT_EQ(side(), RaceClient::Stats);
    const int rider = client->myTeamRiders()[0];
    // Another effort for a rider who already pulls is sent as a new pull at 90, and a press on the
    // pull in force cancels it. The order of the two matters, as the whole list is compared.
    const QList<QByteArray> expected = {said([&] { player->CmdAskPull(user, rider, 90); }),
                                        said([&] { player->CmdCancelPull(user, rider); })};
    phone.press(words->GetWord("txtEffort") + " 90%");
    phone.press(words->GetWord("txtPull"));
    EXPECT_EQ(orders, expected);
    phone.tap(phone.shown("RoadRiderCard").value(1));
    EXPECT_EQ(chosen(), client->myTeamRiders()[1]);
}

/// A group gets another number whenever one forms ahead of it.
TEST_F(OnlineRaceView, AGroupKeepsItsPlaceInTheListWhileOthersFormAhead) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    const QList<int>& riders = client->myTeamRiders();
    // Finds the entry by the rider's present group number, so it follows the group and not a fixed
    // row.
    const auto row = [&](int rider) {
        const int group = client->groupOf(riders[rider]);
        return phone
            .shown([&](const QQuickItem& item) {
                return QString(item.metaObject()->className()).startsWith("RoadGroupEntry_QML") &&
                       item.property("modelData").value<RoadGroupFacts>().number == group;
            })
            .value(0);
    };
    const auto ridersGetAway =
        [&](int away) {  // one by one from the first group; the others are on their own
            QList<Own> field;
            // With nobody away, riders 4 to 7 get groups 2 to 5; with one away they get 3 to 6.
            // The values for the first four can be 0 or less and are replaced by the two loops
            // below before tell() uses them as an index.
            for (int rider = 0; rider < 8; ++rider) field.append(Own{.group = rider - 2 + away});
            for (int rider = 0; rider < away; ++rider) field[rider].group = rider + 1;
            for (int rider = away; rider < 4; ++rider) field[rider].group = away + 1;
            tell(field, 5 + away);
        };
    ridersGetAway(0);
    client->SelectRider(riders[7]);
    client->CloseOrders();
    engine.advance(2);
    for (int away = 1; away < 4; ++away) {
        // Measured before the numbers change. With the first rider away, rider 6 goes from group 4
        // to group 5, but his entry must stay on the very same spot.
        const QRectF before = Finger::place(row(6));
        ridersGetAway(away);
        ASSERT_TRUE(row(6));
        EXPECT_EQ(Finger::place(row(6)), before);
        phone.tap(row(6));
        EXPECT_EQ(client->property("shownGroup").toInt(), client->groupOf(riders[6])) << "not its neighbour";
        client->CloseSide();
        engine.advance(2);
    }

    ridersGetAway(0);
    engine.advance(1);
    TouchScreen finger(phone.window());
    // The finger comes down on the entry as number 4 and is lifted when the group is number 5; the
    // group that was meant has to open.
    finger.press(Finger::place(row(6)).center());
    ridersGetAway(1);
    rest(50);
    finger.release();
    EXPECT_EQ(client->property("shownGroup").toInt(), client->groupOf(riders[6]))
        << "pressed before the list has scrolled";
    client->CloseSide();
    engine.advance(2);

    ridersGetAway(0);
    // The number of the group that has the focus, or 0 if nothing has it or the item stands for no
    // group.
    const auto walked = [&] {
        const QQuickItem* item = phone.window().activeFocusItem();
        return item ? item->property("modelData").value<RoadGroupFacts>().number : 0;
    };
    // The limit of 60 steps ends the search if the focus never gets there; the first check in the
    // loop below then fails.
    for (int step = 0; step < 60 && walked() != client->groupOf(riders[5]); ++step) phone.press(Qt::Key_Tab);
    for (int away = 1; away < 4; ++away) {
        ridersGetAway(away);
        ASSERT_EQ(walked(), client->groupOf(riders[5])) << "the focus goes along";
        const QQuickItem* list = phone.shown("RoadGroupList").value(0);
        // The entry must lie wholly within the list, so keeping the focus is not enough: the list
        // has to scroll with it.
        EXPECT_TRUE(Finger::place(list).contains(Finger::place(phone.window().activeFocusItem())));
    }
    phone.press(Qt::Key_Return);
    EXPECT_EQ(client->property("shownGroup").toInt(), client->groupOf(riders[5]));
}

/// A swipe, or a finger between its buttons, is no wish to be rid of it.
TEST_F(OnlineRaceView, KeepsTheOrdersOpenUntilTheRoadIsTapped) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    TouchScreen hands(phone.window());
    tell({{}}, 1);
    const auto isOpen = [this] { return client->property("ordersShown").toBool(); };
    // Nothing was pressed yet: the orders are open as soon as the rider is told of.
    ASSERT_TRUE(isOpen());
    const QPointF road(430, 130);
    hands.press(road);
    // Ten small steps make 100 pixels, enough to count as a swipe and not as a tap.
    for (int x = 10; x <= 100; x += 10) hands.move(road + QPointF(x, 0));
    hands.release();
    EXPECT_TRUE(isOpen());
    const QRectF panel = Finger::place(phone.shown("RoadOrderPanel").value(0));
    // Three pixels inside two opposite corners: on the panel, but on none of its buttons.
    for (const QPointF corner : {panel.topLeft() + QPointF(3, 3), panel.bottomRight() - QPointF(3, 3)}) {
        hands.press(corner);
        hands.release();
        EXPECT_TRUE(isOpen());
    }
    // The finger with number 1 stays on the road while another one presses a button, which must
    // still give its one order.
    hands.press(road, 1);  // a thumb that rests
    const auto isPull = [this](const QQuickItem& item) {
        return item.property("spoken").toString() == words->GetWord("txtPull");
    };
    hands.press(Finger::place(phone.shown(isPull).value(0)).center());
    hands.release();
    EXPECT_EQ(orders.size(), 1);
    EXPECT_TRUE(isOpen());
    // Moved by 50 pixels before it is lifted, so that the end of the long rest is not taken for a
    // tap on the road.
    hands.move(road - QPointF(0, 50), 1);
    hands.release(1);
    EXPECT_TRUE(isOpen());
    rest(500);
    hands.press(road);
    hands.release();
    EXPECT_FALSE(isOpen());
}

/// Somebody gets away in front while the finger is down, and all groups have another number.
TEST_F(OnlineRaceView, ShowsTheGroupThatTheFingerMeant) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    TouchScreen hands(phone.window());
    client->CloseOrders();
    tell({{.group = 1}, {.group = 2}}, 2);
    rest(300);
    const auto isSecond = [](const QQuickItem& item) { return item.property("spoken").toString() == "G2"; };
    QQuickItem* flag = nullptr;
    // More than one item can speak "G2"; the height below 40 picks the small flag on the road.
    for (QQuickItem* item : phone.shown(isSecond)) {
        if (!item->inherits("RoadGroupEntry") && item->height() < 40) flag = item;
    }
    ASSERT_TRUE(flag);
    engine.advance(0.5);  // it has been seen
    hands.press(Finger::place(flag).center());
    // The same riders now have groups 2 and 3, so the flag under the finger belongs to the third
    // group when it is lifted.
    tell({{.group = 2}, {.group = 3}}, 3);
    hands.release();
    EXPECT_EQ(client->property("shownGroup").toInt(), 3);
}

/// Nor does the mouse mean a group any more from which it has been dragged away.
TEST_F(OnlineRaceView, ShowsTheGroupThatHasTheFocus) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    client->CloseOrders();
    tell({{.group = 1}, {.group = 2}}, 2);
    rest(300);
    const auto flag = [&](const QString& name) {
        const QList<QQuickItem*> flags = phone.shown([&](const QQuickItem& item) {
            return item.property("spoken").toString() == name && item.height() < 40;
        });
        return flags.value(0);
    };
    ASSERT_TRUE(flag("G1") && flag("G2"));
    engine.advance(0.5);
    const QPoint first = Finger::place(flag("G1")).center().toPoint();
    QTest::mousePress(&phone.window(), Qt::LeftButton, {}, first);
    QTest::mouseMove(&phone.window(), first + QPoint(0, 120));
    // Released 120 pixels below the flag on which the button went down, so no group may open.
    QTest::mouseRelease(&phone.window(), Qt::LeftButton, {}, first + QPoint(0, 120));
    EXPECT_EQ(client->property("shownGroup").toInt(), 0);
    flag("G2")->forceActiveFocus();
    QTest::keyClick(&phone.window(), Qt::Key_Return);
    EXPECT_EQ(client->property("shownGroup").toInt(), 2);
}

/// Its second tap would take back what the first one has told.
TEST_F(OnlineRaceView, TakesADoubleTapAsOneOrder) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    tell({{}}, 1);
    phone.window().beginToSettle();
    phone.press(words->GetWord("txtPull"));
    phone.tapAgain();
    // None at all would be just as wrong, as the first tap must count.
    EXPECT_EQ(orders.size(), 1);
}

/// The groups change their numbers all the time.
TEST_F(OnlineRaceView, LetsThePlayerScrollThroughTheGroups) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    client->CloseOrders();
    // Fourteen groups are more than the list can show at once, so there is something to scroll.
    tell({{.group = 1}}, 14);
    const QList<QQuickItem*> lists = phone.shown("RoadGroupList");
    ASSERT_EQ(lists.size(), 1);
    // Relies on the scrolling part being the second child of the list; another order of the
    // children ends the test at the next line.
    auto* rows = qobject_cast<QQuickItem*>(lists[0]->childItems().value(1));
    ASSERT_TRUE(rows);
    const QPoint from = Finger::place(lists[0]).center().toPoint();
    QTest::mousePress(&phone.window(), Qt::LeftButton, {}, from);
    for (int y = 10; y <= 100; y += 10) QTest::mouseMove(&phone.window(), from - QPoint(0, y));
    QTest::mouseRelease(&phone.window(), Qt::LeftButton, {}, from - QPoint(0, 100));
    // Lets the list run out after the swipe, or the position noted below would still be changing.
    rest(1500);
    const double reached = rows->property("contentY").toDouble();
    ASSERT_GT(reached, 40);
    // One more group and other numbers, yet the list must stay exactly where the player left it.
    tell({{.group = 2}}, 15);
    rest(300);
    EXPECT_EQ(rows->property("contentY").toDouble(), reached);
}

/// The host never lets a rider hold back from what he was ordered to do.
TEST_F(OnlineRaceView, SaysWhichLimitsAnOrderRulesOut) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    const QString limit = words->GetWord("txtEffortLimit");
    // Has to come before tell(), which writes it into the rider's text.
    pullingAt = 90;
    tell({{.order = OnlineOrder::pull}}, 1);
    // Other items may speak the same word; only the steps have a "usable" property.
    const auto isStep = [&](const QQuickItem& item) {
        return item.property("spoken").toString().startsWith(limit + ' ') &&
               item.property("usable").isValid();
    };
    const QList<QQuickItem*> steps = phone.shown(isStep);
    ASSERT_EQ(steps.size(), 4);
    phone.tap(steps[1]);
    // The step is ruled out but still takes the tap: it sends nothing and makes the hint point to
    // it. The next step up is allowed and sends its order.
    EXPECT_EQ(orders.size(), 0);
    const auto* hint = phone.window().rootObject()->findChild<QQuickItem*>("hintText");
    EXPECT_EQ(hint->parentItem()->property("target").value<QQuickItem*>(), steps[1]) << "it says why";
    phone.tap(steps[2]);
    EXPECT_EQ(orders.size(), 1);
}

/// Whatever the gaps, each group's name can be read, over its group.
TEST_F(OnlineRaceView, KeepsTheNamesOfTheGroupsApart) {
    admit();
    PhoneScreen phone(engine, "OnlineRaceView", client);
    int names = 0, covered = 0, away = 0, missing = 0;
    for (int part = 0; !host.isOver(); ++part) {
        // Changes the size of the screen after every 40 texts, so that names are placed anew in
        // the middle of the race.
        phone.window().resize(part % 2 ? QSize(1280, 720) : QSize(844, 390));
        rest(300);
        for (int text = 0; text < 40 && !host.isOver(); ++text) {
            host.second(2);
            PracticeHost::tell(*player, host.state());
            engine.advance(0.35);
            // Six steps of 0.06 make 0.36 seconds, about what the engine has just advanced, so
            // what moves by the wall clock keeps up.
            for (int step = 0; step < 6; ++step) WallSteps::stepAll(0.06);
            QList<QRectF> before;
            // Walks through all items and not only the shown ones, because a flag that is hidden
            // has to be counted as missing.
            visit(*phone.window().contentItem(), [&](const QQuickItem& item) {
                const double head = item.property("head").toDouble();
                if (!QString(item.metaObject()->className()).startsWith("RaceGroupFlag_QML") || head < 0)
                    return;
                ++names;
                if (!item.isVisible()) return void(++missing);
                const QRectF flag(item.position(), item.size());
                // With the head at 500, a flag is in place if it begins at 500 or before and ends
                // at 470 or behind.
                away += flag.right() < head - 30 || flag.left() > head;
                covered +=
                    std::ranges::any_of(before, [&](const QRectF& other) { return other.intersects(flag); });
                before.append(flag);
            });
        }
    }
    fprintf(stderr, "names %d covered %d away %d missing %d\n", names, covered, away, missing);
    // Without this the test would also pass if no flag was ever found.
    EXPECT_GT(names, 500);
    EXPECT_EQ(covered, 0);
    // Overlaps are never allowed, but a flag may now and then be hidden or off its group: with
    // 1000 names, up to 19 times.
    EXPECT_LT(away + missing, names / 50);
}
