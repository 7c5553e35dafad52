#include "game_window.h"
#include "interface_language.h"
#include "labelizator.h"
#include "languages.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "preferences.h"

#include <QFile>
#include <QFont>
#include <QGlyphRun>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QRawFont>
#include <QTemporaryDir>
#include <QTextLayout>

#include <gtest/gtest.h>

namespace {

/// A game with a small word table of its own, in scene 0.
class WordsTest : public testing::Test {
protected:
    void SetUp() override {
        engine.defineScene(0, [this](Engine&) {
            manager = engine.create<LocalizationManager>(
                [this](LocalizationManager& made) { made.languageFile = table; });
        });
        engine.defineScene(1, [](Engine&) {});
        write(R"(<Data><TR Key="txtList" Word="liste"/><EN Key="txtList" Word="list"/>
                 <EN Key="txtTwo" Word="one¬two"/><EN Key="txtPlaces" Word="%2 of %1"/>
                 <JP Key="txtList" Word="一覧"/><AR Key="txtList" Word="قائمة"/><TR Key="txtPlaces" Word="%1: %2"/>
                 <JP Key="txtPlaces" Word="%1: %2"/><AR Key="txtPlaces" Word="%1: %2"/></Data>)");
    }

    void write(const QByteArray& words) const {
        QFile file(table);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(words);
    }

    void begin() {
        engine.loadScene(0);
        engine.advance(0.1);
    }

    template <class T = Labelizator2000>
    T* label(const QString& name, bool upper = false) {
        return engine.create<T>([&](T& made) {
            made.setObjectName(name);
            made.upper = upper;
        });
    }

    QTemporaryDir folder;
    QString table = folder.filePath("words.xml");
    Engine engine{folder.path()};
    Preferences& preferences = engine.preferences();
    LocalizationManager* manager = nullptr;
};

TEST_F(WordsTest, StartsInTheFirstLanguageAndWritesItDown) {
    begin();
    EXPECT_EQ(preferences.text("SLanguageL"), "EN");
    EXPECT_EQ(manager->GetWord("txtList"), "list");
}

TEST_F(WordsTest, ManagerSurvivesSceneChanges) {
    begin();
    engine.loadScene(1);
    engine.advance(0.1);
    EXPECT_EQ(engine.find<LocalizationManager>("LocalizationManager"), manager);
}

TEST_F(WordsTest, SwitchStoresIndexAndTag) {
    begin();
    auto* controller = engine.create<LocalizationController>();
    const struct {
        int index;
        QString tag;
    } cases[] = {{17, "TR"}, {8, "CH"}, {42, "EN"}, {-1, "EN"}};
    for (const auto& [index, tag] : cases) {
        controller->ChangeLang(index);
        EXPECT_EQ(preferences.integer("Lang"), index);
        EXPECT_EQ(preferences.text("SLanguageL"), tag);
        engine.advance(0.05);
        EXPECT_EQ(manager->GetLang(), tag);
    }
}

TEST_F(WordsTest, FirstLanguageIsTheDevices) {
    const struct {
        QLocale::Language device;
        int index;
        QString tag;
    } cases[] = {{QLocale::Turkish, 17, "TR"}, {QLocale::Chinese, 8, "CH"}, {QLocale::Swahili, 0, "EN"}};
    begin();
    for (const auto& [device, index, tag] : cases) {
        preferences.remove("Lang");
        QLocale::setDefault(QLocale(device));
        engine.create<LocalizationController>();
        engine.advance(0.05);
        EXPECT_EQ(preferences.integer("Lang", -1), index);
        EXPECT_EQ(preferences.text("SLanguageL"), tag);
    }
    QLocale::setDefault(QLocale::system());
}

TEST_F(WordsTest, OnlyFixedLabelsBreakLines) {
    begin();
    EXPECT_EQ(label("txtTwo")->text(), "one\ntwo");
    EXPECT_EQ(label("txtTwo", true)->text(), "ONE\nTWO");
    EXPECT_EQ(engine.create<DynamicLabelizator2000>()->Obtain("txtTwo"), "one¬two");
}

TEST_F(WordsTest, MissingWordShowsFourSignsAndIsLogged) {
    begin();
    const LogCapture log;
    EXPECT_EQ(label("txtNowhere")->text(), "####");
    EXPECT_EQ(engine.create<DynamicLabelizator2000>()->Obtain("txtNowhere"), "####");
    EXPECT_EQ(log.errors().filter("txtNowhere").size(), 2);
    EXPECT_THROW(label("txtList")->Obtain("txtNowhere"), Failure);
}

TEST_F(WordsTest, LabelIsFilledAgainWhenEnabledAfterASwitch) {
    begin();
    auto* list = label("txtList", true);
    engine.create<LocalizationController>()->ChangeLang(17);
    EXPECT_EQ(list->text(), "LIST");
    list->setEnabled(false);
    list->setEnabled(true);
    EXPECT_EQ(list->text(), "LİSTE");
}

TEST_F(WordsTest, GameShipsWithEveryLanguage) {
    table = LocalizationManager().languageFile;
    begin();
    for (const QString& tag : manager->tags) EXPECT_FALSE(manager->GetWord(tag, "txtClose").isEmpty());
    EXPECT_EQ(manager->GetWord("TR", "txtClose"), "Kapat");
}

TEST_F(WordsTest, TableMayBeInAnyOrderAndInGroups) {
    write(
        R"(<Data><EN Key="a" Word="1"/><Room><TR Key="a" Word="2"/><EN Key="b" Word="3"></EN></Room><EN Key="c" Word="4"/></Data>)");
    begin();
    EXPECT_EQ(manager->GetWord("a") + manager->GetWord("b") + manager->GetWord("c"), "134");
    EXPECT_EQ(manager->GetWord("TR", "a"), "2");
}

TEST_F(WordsTest, TableEndsAtAKeyThatStandsTwice) {
    write(
        R"(<Data><EN Key="a" Word="1"/><EN Key="a" Word="2"/><EN Key="b" Word="3"/><TR Key="b" Word="4"/></Data>)");
    begin();
    const LogCapture log;
    EXPECT_EQ(manager->GetWord("a"), "1");
    EXPECT_THROW(manager->GetWord("b"), Failure);
    EXPECT_EQ(log.errors().size(), 1);
}

TEST_F(WordsTest, ScreenFollowsASwitchAtOnce) {
    begin();
    GameWindow window(engine);
    QQmlComponent component(window.engine());
    component.setData(R"(import QtQuick
                         import Dossard
                         Text {
                             anchors.left: parent ? parent.left : undefined
                             text: Words.of("txtList")
                             font.pixelSize: text.length
                             property string capitals: Words.capitals(text)
                             property string filled: Words.with("txtPlaces", "%2", 7)
                         })",
                      {});
    const std::unique_ptr<QQuickItem> text(qobject_cast<QQuickItem*>(component.create()));
    ASSERT_TRUE(text) << qPrintable(component.errorString());
    text->setParentItem(window.rootObject());
    EXPECT_EQ(text->property("filled").toString(), "7 of %2");

    const struct {
        QString tag;
        QString word;
        QString family;
        Qt::LayoutDirection direction;
    } cases[] = {{"TR", "liste", "Inter", Qt::LeftToRight},
                 {"JP", "一覧", "Noto Sans CJK JP", Qt::LeftToRight},
                 {"AR", "قائمة", "Noto Sans Arabic UI", Qt::RightToLeft},
                 {"EN", "list", "Inter", Qt::LeftToRight}};
    for (const auto& [tag, word, family, direction] : cases) {
        preferences.set("SLanguageL", tag);
        engine.advance(0.05);
        EXPECT_EQ(text->property("text").toString(), word);
        EXPECT_EQ(QGuiApplication::layoutDirection(), direction);
        EXPECT_EQ(text->x() > 0, direction == Qt::RightToLeft) << "the layout turns round";
        EXPECT_EQ(text->property("filled").toString().isRightToLeft(), direction == Qt::RightToLeft)
            << "so do values with nothing but signs between them";
        const QFont font = text->property("font").value<QFont>();
        EXPECT_TRUE(font.families().mid(0, 2).contains(family)) << qPrintable(font.families().join(", "));
        EXPECT_EQ(font.pixelSize(), word.size());
    }
}

TEST_F(WordsTest, ScreensSpeakOfTheWorldInPlay) {
    write(R"(<Data><EN Key="txtRiders" Word="Riders"/><DE Key="txtRiders" Word="Fahrer" Women="Fahrerinnen"/>
                 <EN Key="txtBike" Word="Bike"/><DE Key="txtBike" Word="Rad"/></Data>)");
    begin();
    GameWindow window(engine);
    QQmlComponent component(window.engine());
    component.setData(R"(import QtQuick
                         import Dossard
                         Text {
                             text: Words.of("txtRiders") + " " + Words.of("txtBike")
                             property string listed: Words.inWorld(false, "txtRiders") + Words.inWorld(true, "txtRiders")
                         })",
                      {});
    const std::unique_ptr<QObject> text(component.create());
    ASSERT_TRUE(text) << qPrintable(component.errorString());
    const struct {
        QString tag;
        bool womens;
        QString shown, listed;
    } cases[] = {{"DE", false, "Fahrer Rad", "FahrerFahrerinnen"},
                 {"DE", true, "Fahrerinnen Rad", "FahrerFahrerinnen"},
                 {"EN", true, "Riders Bike", "RidersRiders"},
                 {"DE", false, "Fahrer Rad", "FahrerFahrerinnen"}};
    for (const auto& [tag, womens, shown, listed] : cases) {
        preferences.set("SLanguageL", tag);
        engine.advance(0.05);
        InterfaceLanguage::shared().speakOf(womens);
        EXPECT_EQ(text->property("text").toString(), shown);
        EXPECT_EQ(text->property("listed").toString(), listed);
        EXPECT_EQ(engine.create<DynamicLabelizator2000>()->Obtain("txtRiders"), shown.section(' ', 0, 0));
    }
}

TEST(LanguageTest, WritesCapitalsDatesAndCountriesByItsOwnRules) {
    const struct {
        QString tag, capitals, date, country;
    } cases[] = {{"EN", "FIN Ί", "2 Nov 2026", "Germany"},   {"DE", "FIN Ί", "2. Nov. 2026", "Deutschland"},
                 {"JP", "FIN Ί", "2026年11月2日", "ドイツ"}, {"AR", "FIN Ί", "2 نوفمبر 2026", "ألمانيا"},
                 {"EL", "FIN Ι", "2 Νοε 2026", "Γερμανία"},  {"TR", "FİN Ί", "2 Kas 2026", "Almanya"}};
    for (const auto& [tag, capitals, date, country] : cases) {
        const Language& language = Languages::at(tag);
        EXPECT_EQ(language.capitals("fin ί"), capitals) << qPrintable(tag);
        EXPECT_EQ(language.date({2026, 11, 2}), date);
        EXPECT_EQ(language.country("de"), country);
        EXPECT_EQ(language.country("qq") + language.country(""), "");
    }
}

TEST(LanguageTest, DrawsSharedCharactersInItsOwnShapesAndNamesOfAllScripts) {
    const auto fontOf = [](const QString& text) {
        QTextLayout layout(text, QGuiApplication::font());
        layout.beginLayout();
        layout.createLine();
        layout.endLayout();
        return layout.glyphRuns().constFirst().rawFont().familyName();
    };
    const struct {
        QString tag, family;
    } cases[] = {{"CH", "Noto Sans CJK SC"}, {"JP", "Noto Sans CJK JP"}, {"AR", "Noto Sans CJK SC"},
                 {"CO", "Noto Sans CJK KR"}, {"JP", "Noto Sans CJK JP"}, {"EN", "Noto Sans CJK SC"}};
    for (const auto& [tag, family] : cases) {
        InterfaceLanguage::shared().show(Languages::at(tag));
        EXPECT_EQ(fontOf("直"), family) << qPrintable(tag);
        EXPECT_EQ(fontOf("اليوم"), "Noto Sans Arabic UI") << qPrintable(tag);
        EXPECT_EQ(fontOf("Żółć"), "Inter") << qPrintable(tag);
    }
}

TEST(LanguageTest, LeavesNoWordAloneInTheLastLine) {
    const struct {
        QString tag, text, broken;  // "_" joins what it stands between
    } cases[] = {
        {"EN", "Orders new goods when the shelves are empty.",
         "Orders new goods when the shelves are_empty."},
        {"EN", "Found your own team", "Found your own team"},
        {"DE", "Pavé-Klassiker per E-Mail im Frühling", "Pavé-Klassiker per E‑Mail im_Frühling"},
        {"JP", "チームを率いよう", "チームを率いよう"},
        {"JP", "初戦からチームを率いよう", "初_戦_か_らチ_ー_ム_を率_い_よ_う"},
        {"JP", "上位8チームを率いよう%1", "上_位8_チ_ー_ム_を率_い_よ_う%1"},
    };
    for (const auto& [tag, text, broken] : cases) {
        QString shown = Languages::at(tag).wellBroken(text);
        EXPECT_EQ(shown.replace(QChar(0x00A0), '_').replace(QChar(0x2060), '_'), broken);
    }
}

}  // namespace
