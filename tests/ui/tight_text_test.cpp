#include "shown_page.h"

namespace {

using TightTextTest = ShownPageTest;

TEST_F(TightTextTest, ALabelOfSeveralWordsUsesItsLinesBeforeItIsCut) {
    show(R"(
        Column {
            Repeater {
                model: [["Велосипед для подъёмов", 64], ["Lasterketetako\u00a0egonaldiak", 72], ["Curses guanyades aquesta\u00a0temporada", 80]]
                TightText {
                    required property var modelData
                    width: modelData[1]
                    height: 40
                    text: modelData[0]
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    font.weight: Font.Bold
                }
            }
        })");
    window.grabWindow();  // lays everything out
    const QQuickItem* cut = part("truncated", true);
    EXPECT_FALSE(cut) << qPrintable(cut->property("text").toString());
    EXPECT_TRUE(part("lineCount", 2));
}

}  // namespace
