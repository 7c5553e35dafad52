/*
 * Sends a Walk through two parts of the game, the questions of the first start and the list of
 * careers, with either hand. Both walks replace the scene behind their goal with one that counts
 * the arrival and loads the walked scene again, so a single call of go can pass the same part many
 * times. That count goes into payments(), and the tests check it at the end.
 */
#include "walk.h"
#include "game_selection.h"
#include "hand_over.h"
#include "initialization.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "preferences.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

namespace {

constexpr int startScene = 0;

class WalkFromTheStart : public WalkTest<testing::Test> {
protected:
    WalkFromTheStart() { QCoreApplication::setApplicationVersion("1.0"); }

    // Stands before engine, which takes its path while being built and is destroyed first, so the
    // folder outlasts it.
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LogCapture log;
};

/// The questions of the first start, again and again
struct FirstStartWalk : Walk {
    FirstStartWalk(Engine& engine, Hand hand) : Walk(engine, hand) {
        window().defineScene(startScene, "StartView", [](Engine& game) {
            // Preferences outlive a scene, so both answers are removed at each load; one kept from
            // the round before could spare this round its question.
            for (const char* answer : {"LANG", "PrivacyPolicy"}) game.preferences().remove(answer);
            game.create<LocalizationManager>();
            auto* language = game.create<LocalizationController>();
            return game.create<Initialization>([&](Initialization& made) {
                made.localizationControl = language;
                made.update = game.create<UpdateControl>();
            });
        });
        engine.defineScene(careersScene, [this](Engine& game) {
            ++begun;
            game.loadScene(startScene);
        });
    }
    QString page() const override {
        const auto* start = walker.screen<Initialization>();
        return !start ? "" : start->langPopUp.isOpen() ? "Languages" : "Privacy";
    }
    int payments() override { return begun; }
    bool isLeftAlone(const QString&) const override { return false; }

    int begun = 0;
};

/// From the list of careers into new ones, which are never played
struct CareersWalk : Walk {
    CareersWalk(Engine& engine, Hand hand) : Walk(engine, hand) {
        walker.typed = "Evaristo";
        window().defineScene(careersScene, "GameSelectionView",
                             [](Engine& game) { return game.create<GameSelection>(); });
        engine.defineScene(managementScene, [this](Engine& game) {
            ++begun;
            game.loadScene(careersScene);
        });
    }
    QString page() const override {
        const auto* selection = walker.screen<GameSelection>();
        return selection ? QString::number(selection->currentWindow) + walker.panels() : "";
    }
    int payments() override {
        int used = 0;
        if (const auto* selection = walker.screen<GameSelection>()) {
            for (const GameDataItem& slot : selection->gameData) used += slot.Used;
        }
        // exchange stores the new count and hands back the old one. Going from 3 used slots to 2
        // adds one deletion; going from 2 to 3 gives -1, which max turns into 0, so a new career
        // doesn't lower the sum.
        deleted_ += std::max(0, std::exchange(used_, used) - used);
        return begun + deleted_;
    }
    /// Languages, since everything would be new in another one, and the editor, which has a walk of its own.
    bool isLeftAlone(const QString& kind) const override {
        // The ^ belongs to the first alternative alone; Game worlds is found anywhere in the kind.
        // The lookahead spares buttons whose name begins with Invite.
        static const QRegularExpression leadAway("^8 ActionButton (?!Invite)|ActionButton Game worlds");
        return kind.contains(leadAway);
    }

    int begun = 0;

private:
    int used_ = 0, deleted_ = 0;
};

TEST_P(WalkFromTheStart, AsksForLanguageAndConsent) {
    FirstStartWalk walk(engine, GetParam());
    walk.go(startScene, 60);
    EXPECT_GT(walk.begun, 3);
}

TEST_P(WalkFromTheStart, FindsEveryWayToACareer) {
    engine.create<LocalizationManager>();
    engine.create<SQLiteControl>();
    CareersWalk walk(engine, GetParam());
    walk.go(careersScene, 400);
    EXPECT_GT(walk.begun, 3);
    EXPECT_EQ(log.errors(), QStringList());
}
WITH_BOTH_HANDS(WalkFromTheStart);

}  // namespace
