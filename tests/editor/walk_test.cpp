#include "walk.h"
#include "sharing_case.h"

namespace {

/// Through the editor, with worlds to change, to share and to fetch
class EditorWalk : public Walk {
public:
    /// `leftAlone`: what isn't pressed
    EditorWalk(EditorPlayer& player, LeagueService& service, Hand hand, const QString& leftAlone)
        : Walk(player.engine, hand), player_(player), service_(service), leftAlone_(leftAlone) {
        window().defineScene(editorScene, "EditorView", [this](Engine& engine) {
            return player_.editor = engine.create<EditorControl>();
        });
        walker.typed = "Many hills";
    }

private:
    QString page() const override { return QString::number(player_.window()) + walker.panels(); }
    int payments() override {
        const QString copy = player_.file("CustomTemp.DB");
        const std::array now{
            QFile::exists(copy) ? Connection(copy).value("SELECT count(*) FROM Rider").toInt() : 0,
            service_.league().tables.number("SELECT COUNT(*) FROM Databases"),
            service_.league().tables.number("SELECT COUNT(*) FROM Votes"),
        };
        if (std::exchange(last_, now) != now) ++payments_;
        return payments_;
    }
    bool isLeftAlone(const QString& kind) const override { return kind.contains(leftAlone_); }
    bool isAside(const QString& kind) const override {
        const bool isAnswer = kind.contains(" < ");  // nobody comes back to a question
        return Walk::isAside(kind) || isAnswer || kind == "12 ActionButton Download";
    }

    EditorPlayer& player_;
    LeagueService& service_;
    const QRegularExpression leftAlone_;
    std::array<int, 3> last_{};  // riders, shared worlds, votes
    int payments_ = 0;
};

class WalkAtTheEditor : public WalkTest<Sharing> {
protected:
    WalkAtTheEditor() {
        enter(ana);
        ana.begin(3);
        ana.save();
    }
    void expectOrder(EditorWalk& walk, const QStringList& pages) const {
        constexpr int steps = 300;  // most things four times
        walk.go(editorScene, steps);
        for (const QString& page : pages) EXPECT_TRUE(walk.seen().contains(page)) << page.toStdString();
        EXPECT_EQ(log.errors(), QStringList());
    }
};

TEST_P(WalkAtTheEditor, FindsTheWorldsInOrder) {
    enter(bea);
    bea.begin(3);
    bea.save();
    for (const char* name : {"Barrio", "Pueblo"}) share(bea, 3, "Bea", name, 0);
    // Not back to the careers, and not into a world
    EditorWalk walk(ana, service, GetParam(), "^(0 IconButton Back|2 ActionButton Edit)");
    expectOrder(walk, {"0", "1", "2", "12"});
}

TEST_P(WalkAtTheEditor, FindsAWorldInOrder) {
    ana.edit(3);
    ana.rename("Changed");
    const QStringList leftAlone = {
        // What leads out of the world, or to the teams, which the other walk sees
        "0 (?!.*(Edit|Continue)$)", "1 ", "2 IconButton Back", "2 ActionButton Save", "3 IconButton Back",
        // What has many like it: nine skills and traits, and the parts of a face
        "4 (SliderKnob|ValueSlider (?!Age)|QQuickGrid (?!Sprint))", "7 QQuick.* (?!Hair)"};
    EditorWalk walk(ana, service, GetParam(), "^(" + leftAlone.join('|') + ")");
    expectOrder(walk, {"2", "3", "4", "5", "6", "7"});
}
WITH_BOTH_HANDS(WalkAtTheEditor);

}  // namespace
